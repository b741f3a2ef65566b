/** Comments on the music videos, by song title. */
export const videoTalk = `
# Northbound Lights
Ada Quill: The way the lamps breathe with the chorus gave me goose bumps on a Tuesday afternoon.
  Jonas Fjell: It took a whole weekend to get their timing right. Worth it.
阿澈: 画面一暗下来，我就把房间的灯也关了。
Theo Marsh: I've watched it without sound as well. It still has a tempo.
  Ines Corval: Now listen with your eyes shut. Same film.
Saoirse Lynn: Whoever chose that violet, I'd like the name of it for my hallway.

# Where the Map Ends
Mira Solen: No faces, and I still recognised everybody.
  Noor Adani: That's exactly what I'd hoped somebody would say.

# Glass Harbour
Jonas Fjell: The hills in the middle are so calm that my cat came to watch.
  Mira Solen: What did the cat think?
  Jonas Fjell: Too few gulls.

# The Lantern Keeper
Ada Quill: I'd hang every single frame of this above my desk.

# Birds of Paper
Elio Brandt: Sent it to my father without a word. He answered with a photo of a folded crane.

# Neon Orchard
Noor Adani: Watched on the last bus. The driver looked at me in the mirror and nodded.

# 雨停之前
小满: 这个光线，像是雨天的下午三点半。

# 海风派对
小满: 看完想订机票，看了眼余额，又看了一遍视频。
  阿澈: 视频免费，海风也免费。
鹿鸣: 颜色太好看了，截了十几张图当壁纸。
Saoirse Lynn: Everything moves exactly when my foot does.

# 一船灯
柏舟: 灯漂远的时候，我也跟着看了好久。
  一苇: 那就对了，它们是漂给你看的。

# 冬天的旋转木马
南枝: 光点转圈和音乐盒的节奏是对上的，看了三遍才发现。
  鹿鸣: 终于有人发现了！

# 椰子电台
阿澈: 请把这个画面做成屏保，谢谢。

# 雪国邮差
一苇: 安安静静的，像信封里掉出来的一段时间。

# 围炉
柏舟: 给女儿看的，结果我先看困了。
  一苇: 任务完成，晚安。
`;
