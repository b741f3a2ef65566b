/*
 * Holds song data only: lists of songs, each list filed under the key of its recording. A song
 * gives its title, performer, styles and moods, and some also carry their own lyrics. In every
 * list the first song has no `words`, and neither do the alternative versions of a title song. The
 * grouping goes by recording, not by the language of each song, so a few English titles stand
 * among the Chinese ones.
 */
import type { Catalogue } from "./types";

/**
 * Styles and moods are comma-separated without spaces, and a slash belongs to the tag:
 * "hip_hop/rap,pop" is two tags, not three. Lyrics are template strings that start with a line
 * break and keep the indentation of the source, so a reader has to trim each line and drop the
 * empty first one: the twelve lines of "晚安，玩具箱" split into thirteen parts. Split at line breaks
 * only, because a space inside a line separates phrases of that same line. A backtick in new
 * lyrics would need escaping. No key here is also used in the English catalogue.
 */
export const chinese: Catalogue = {
  "before-the-rain-stops": [
    { title: "雨停之前", by: "林间听雨", styles: "r_b,mandopop", moods: "rainy_walk,melancholic" },
    {
      title: "借一盏灯",
      by: "阿澈",
      styles: "r_b,ballad",
      moods: "late_night_think,lonely",
      words: `
        楼道的灯又坏了
        我数着台阶上楼
        钥匙转到第二圈
        才想起你已搬走
        窗台那盆薄荷草
        还朝着你的方向
        每一件旧的衬衫
        都留着一点月光
        借一盏灯 让我把夜照亮
        照见那些 来不及的原谅
        借一盏灯 不必照得太长
        够我看清楚 自己的倔强
        冰箱贴压着车票
        日期停在六月初
        我给自己煮碗面
        热气模糊了归途
        等灯灭以后 我就不再想`,
    },
    {
      title: "慢半拍",
      by: "小满",
      styles: "r_b,pop,mandopop",
      moods: "romantic,relaxing",
      words: `
        地铁门关得太早
        你的话说到一半
        我隔着玻璃点头
        其实一句没听见
        耳机分你一只吧
        左边唱着右边懂
        每一次鼓点落下
        心就慢半拍跳动
        慢半拍 喜欢你这件事
        慢半拍 笑了才发现是
        慢半拍 月亮都走过去
        我还站在原地 想着你名字
        外卖放凉了两次
        对话框删了又打
        朋友说我没救了
        我说那就这样吧
        慢半拍 也总会走到你那`,
    },
    { title: "雨停之前（翻唱）", by: "南枝", styles: "r_b,acoustic", moods: "rainy_walk,missing" },
  ],

  "sea-wind-party": [
    { title: "海风派对", by: "阿澈", styles: "dance,mandopop", moods: "party,beach_vacation" },
    {
      title: "椰子电台",
      by: "鹿鸣",
      styles: "reggae,dance",
      moods: "beach_vacation,relaxing,joyful",
      words: `
        椰子电台开播啦
        频道是晚霞
        螃蟹横着来报名
        要唱副歌啊
        主持说 再懒一点
        音响说 再暖一点
        椰子椰子晃一晃
        烦恼喝光光
        今晚不许想明天
        脚丫当鼓棒
        冰块敲着玻璃杯
        像小小铜锣
        海鸥点了一首歌
        送给瞌睡的我
        听众说 再来一遍
        星星说 再来一遍`,
    },
    {
      title: "糖分超标",
      by: "小满",
      styles: "k_pop,dance,reggae",
      moods: "celebration,party,romantic",
      words: `
        镜子借我三分钟
        彩妆要发光
        鞋跟踩着电子鼓
        走进聚光灯
        你看我 三二一
        我看你 心跳停
        糖分糖分超标了
        谁来救救我
        你一笑我就融化
        像颗棉花糖
        霓虹刷着新口红
        整条街心动
        朋友都说别上瘾
        我说来不及
        再靠近 三二一
        再靠近 不许停`,
    },
  ],

  "half-the-sky": [
    { title: "半片天空", by: "南枝", styles: "ballad,mandopop", moods: "touching,missing" },
    {
      title: "旧毛衣",
      by: "柏舟",
      styles: "ballad,mandopop",
      moods: "touching,winter_sunshine",
      words: `
        妈妈织的旧毛衣
        袖口短了一大截
        我把它穿在里面
        谁也看不见冬天
        她说外面风很大
        多穿一件不丢人
        我在电话的这头
        假装信号不太稳
        一针是早点回来
        一针是别太挂怀
        织到最后那一行
        线头藏起来
        左边袖子牵着我
        右边袖子牵着她
        合起来 就是拥抱`,
    },
    {
      title: "站台以南",
      by: "一苇",
      styles: "ballad,pop",
      moods: "melancholic,missing,driving_travel",
      words: `
        列车开向南方去
        我站在原来的站
        风把你的围巾角
        吹成一个小句点
        行李里有半本书
        那一页我折过角
        等你读到的时候
        窗外应该有海鸥
        一句再见说得轻
        一句再见没有声
        铁轨伸到天尽头
        还在发着抖
        你向左边挥挥手
        我向右边挥挥手
        合起来 就是思念`,
    },
  ],

  "rooftop-signal": [
    { title: "天台信号", by: "沉砂", styles: "hip_hop/rap", moods: "workout_fitness,morning_awake" },
    {
      title: "早高峰",
      by: "阿澈",
      styles: "hip_hop/rap,pop",
      moods: "morning_awake,exciting",
      words: `
        闸机滴一声 队伍开始流动
        豆浆配包子 早高峰的英雄
        领带打歪了 就当新款造型
        迟到三分钟 我用跑的平衡
        左边是梦想 右边是打卡机
        中间夹着我 还得保持呼吸
        广播说小心 脚下站台空隙
        我说没问题 空隙也能种地
        往前走 往前走 别挡门口
        这一站 下一站 都有出口
        往前走 往前走 扶稳抓手
        列车它 会晚点 我不回头
        老板说加油 可油价又涨了
        朋友说躺平 可床垫太硬了
        那就站着唱 把车厢当舞台
        一人一句词 唱到终点站来
        阿姨点着头 大叔跟着打拍
        学生摘耳机 说这首还不赖
        车窗外的云 排队也没插队
        我把这一天 押韵押得很美`,
    },
    { title: "天台信号（夜跑版）", by: "鹿鸣", styles: "hip_hop/rap,electronic", moods: "workout_fitness,celebration" },
  ],

  "boat-of-lanterns": [
    { title: "一船灯", by: "一苇", styles: "chinese_style,mandopop", moods: "missing,nostalgic" },
    {
      title: "长安不见月",
      by: "沉砂",
      styles: "chinese_style,world_music",
      moods: "lonely,late_night_think",
      words: `
        城头更鼓敲三遍
        酒旗垂在小楼前
        你骑白马踏雪去
        留我一句少年言
        长安今夜不见月
        只见风吹满城雪
        若你归时灯已灭
        且听檐铃说离别
        胡笳吹老关山路
        铜镜照瘦旧衣裳
        燕子衔来半枝柳
        不知哪座是你乡
        长安若有月再圆
        我在旧城等少年`,
    },
    {
      title: "折扇",
      by: "林间听雨",
      styles: "chinese_opera,chinese_style",
      moods: "nostalgic,touching",
      words: `
        一折山来一折水
        折出江南二月梅
        台上水袖才收起
        台下何人泪又垂
        一把折扇半遮面
        一声锣鼓隔千年
        唱到断桥魂梦处
        雪落无声满戏园
        胭脂褪尽灯花冷
        看客散去茶未温
        多少悲欢都是戏
        唯你一笑是真真
        一把折扇轻轻合
        合住人间一段歌`,
    },
    { title: "一船灯（昆腔版）", by: "柏舟", styles: "chinese_opera,chinese_style", moods: "romantic,peaceful" },
  ],

  "winter-carousel": [
    { title: "冬天的旋转木马", by: "鹿鸣", styles: "world_music,j_pop", moods: "winter_sunshine,romantic" },
    {
      title: "雪国邮差",
      by: "林间听雨",
      styles: "world_music,j_pop",
      moods: "winter_sunshine,missing,healing",
      words: `
        邮差的车铃叮当
        雪把小路藏一藏
        他说今天有封信
        盖着南方的太阳
        盖一枚 春天章
        盖两枚 海洋章
        盖到第三枚 想念
        落款是你的模样
        炉火烤软了信封
        一粒贝壳滚手中
        我把雪装进信里
        怕你收到已成风`,
    },
    {
      title: "围炉",
      by: "一苇",
      styles: "world_music,acoustic,chinese_opera",
      moods: "celebration,winter_sunshine,relaxing",
      words: `
        柿子红在屋檐下
        水壶咕嘟说着话
        奶奶的毛线绕一绕
        绕成一朵小梅花
        添块炭 火苗跳
        添块糖 年糕笑
        添到第三块 窗外
        雪花轻轻往下掉
        橘皮香了半间屋
        猫在膝头打呼噜
        谁在门口跺跺脚
        带着一身的旧故`,
    },
  ],

  "still-water": [
    { title: "静水", by: "沉砂", styles: "instrumental,world_music", moods: "meditation,peaceful" },
    { title: "Breathing Room", by: "Mira Solen", styles: "instrumental,soundtrack", moods: "meditation,relaxing,sleep" },
    { title: "松间", by: "南枝", styles: "instrumental,chinese_style", moods: "meditation,fresh,focus_study" },
    { title: "Snowfall at 4 a.m.", by: "Jonas Fjell", styles: "instrumental,film_soundtrack", moods: "sleep,lonely" },
    { title: "云上", by: "林间听雨", styles: "instrumental,soundtrack", moods: "sleep,peaceful,healing" },
  ],

  "slowly-moon": [
    { title: "月亮慢慢走", by: "小满", styles: "children,acoustic", moods: "sleep,peaceful" },
    {
      title: "小雨点学走路",
      by: "南枝",
      styles: "children,pop",
      moods: "joyful,rainy_walk,fresh",
      words: `
        小雨点下楼
        一步两步走
        踩到荷叶上
        滑了一跟头
        青蛙来扶它
        呱呱笑开口
        小鱼撑把伞
        请它来做客
        太阳醒来了
        伸出一只手
        雨点变彩虹
        挂在家门口`,
    },
    {
      title: "晚安，玩具箱",
      by: "柏舟",
      styles: "children,ballad",
      moods: "sleep,healing",
      words: `
        小熊打哈欠
        积木排好队
        火车停进站
        汽笛也去睡
        娃娃盖花被
        皮球靠着谁
        画笔说悄悄
        明天画露水
        关上小台灯
        亲亲你额头
        箱子里的梦
        一个也不漏`,
    },
  ],
};
