/** What people say under the music videos, by the song of each. */
export const videoTalk = `
# Northbound Lights
Ada Quill: The cut on the first beat of the chorus gave me goose bumps on a Tuesday afternoon.
  Jonas Fjell: It took a whole weekend to move it by one frame. Worth it.
阿澈: 画面一暗下来，我就把房间的灯也关了。
Theo Marsh: I've watched it without sound as well. It still has a tempo.
  Ines Corval: Now listen with your eyes shut. Same film.
Saoirse Lynn: Whoever chose that blue, I'd like the name of it for my hallway.

# Second Cup
Noor Adani: I paused it to look at the light and then simply stayed there for a while.
  Ines Corval: That's the whole idea of the song, really.
林间听雨: 这个光线，像是三点半的下午。

# Salt on the Gate
Mira Solen: No faces, and I still recognised everybody.
  Saoirse Lynn: That's exactly what I'd hoped somebody would say.

# Last Bus Blues
Theo Marsh: Watched on the last bus. The driver looked at me in the mirror and nodded.

# Glass Harbour
Jonas Fjell: The slow part in the middle is so calm that my cat came to watch.
  Mira Solen: What did the cat think?
  Jonas Fjell: Too few gulls.

# Umbrella for Two
Ada Quill: I'd hang every single frame of this above my desk.

# Letters from the Orchard
Elio Brandt: Sent it to my father without a word. He answered with a photo of his apple tree.

# Neon Orchard
Noor Adani: My phone has never been this colourful.

# 海风派对
小满: 看完想订机票，看了眼余额，又看了一遍视频。
  阿澈: 视频免费，海风也免费。
鹿鸣: 颜色太好看了，截了十几张图当壁纸。
Saoirse Lynn: Everything moves exactly when my foot does.

# 天台信号
柏舟: 镜头往上走的时候，我也跟着抬头了。
  沉砂: 那就对了，天台在上面。

# 冬天的旋转木马
南枝: 转场和音乐盒的节奏是对上的，看了三遍才发现。
  鹿鸣: 终于有人发现了！

# 月亮慢慢走
柏舟: 给女儿看的，结果我先看困了。
  小满: 任务完成，晚安。

# 椰子电台
阿澈: 请把这个画面做成屏保，谢谢。

# 早高峰
林间听雨: 早上看这个，居然有点想去上班。就一点点。

# 雪国邮差
一苇: 安安静静的，像信封里掉出来的一段时间。
`;
