/*
 * Holds the texts and run times of three kinds of event as plain data, without ids or logic. The
 * news records import the lists and number the articles by their place in the array, so the order
 * here decides the ids. Each text is a pair, English first and Chinese second, and a changed fact
 * has to be changed in both halves. Start and end are counted in days from today, so the mixture
 * of running and finished events stays the same as the calendar moves on.
 */
import type { Article } from "../types";

/**
 * The two numbers in days give the state of a contest: [-3, 40] opened three days ago and has
 * forty to go, a run of 43 days, while [-95, -35] closed 35 days ago after a run of 60. Nothing
 * ties the wording to these numbers. The last contest thanks people and names its winner in the
 * past tense, so moving its end past zero would show an open contest that has already been
 * decided.
 */
export const contests: Article[] = [
  {
    title: ["One Minute of Winter", "一分钟的冬天"],
    description: ["Write a song of sixty seconds. The winner gets a day in our studio.", "写一首六十秒的歌，冠军可获得一天录音棚时间。"],
    paragraphs: [
      [
        "Any style and any instrument, made by hand or with the app's song creation. It only has to sound like winter where you live.",
        "风格不限，乐器不限，亲手演奏或用 App 创作皆可。只要它听起来像你那里的冬天。",
      ],
      [
        "Sign up here, then publish your song before the closing day. Three musicians judge without seeing names; places two to ten get Petal earbuds.",
        "在此报名，并于截止日前发布作品。三位音乐人匿名评审，第二至十名可获得花瓣耳机。",
      ],
    ],
    picture: 20,
    days: [-3, 40],
  },
  {
    title: ["Design a Faceplate", "耳机面板设计赛"],
    description: ["Your drawing, on 200 numbered pairs.", "让你的画，出现在两百副限量耳机上。"],
    paragraphs: [
      [
        "A faceplate is hardly larger than a thumbnail, so bold shapes beat fine lines. Send up to three designs, for the left ear and the right.",
        "面板只比拇指甲大一点，大胆的形状胜过纤细的线条。每人最多提交三组设计，左右耳各一幅。",
      ],
      ["The winner receives pair no. 1 and 5% of the edition's sales.", "冠军将获得编号 001 的耳机，以及该系列 5% 的销售分成。"],
    ],
    picture: 13,
    days: [-20, 5],
  },
  {
    title: ["The Golden Ear Cup", "金耳朵调音赛"],
    description: ["Match a hidden EQ curve by ear. The closest wins a QV50.", "凭耳朵还原一条隐藏的 EQ 曲线，最接近者赢得 QV50。"],
    paragraphs: [
      [
        "You hear a song twice, once plain and once coloured, and have three minutes to find the difference with ten sliders.",
        "同一首歌你会听到两遍：一遍原声，一遍经过调音。你有三分钟，用十根推子找出差别。",
      ],
      ["The first rounds are online; the best eight meet in Shenzhen.", "初赛在线上进行，前八名将相聚深圳。"],
    ],
    picture: 26,
    days: [-30, 21],
  },
  {
    title: ["Sounds of Home", "故乡的声音"],
    description: ["1,200 field recordings came in. Thank you!", "共收到一千二百段田野录音，谢谢你们！"],
    paragraphs: [
      [
        "The first prize went to 小满 for a ferry crossing at dawn, recorded on a phone in a coat pocket.",
        "一等奖属于小满：一段清晨的渡船声，是用大衣口袋里的手机录下的。",
      ],
      ["The contest returns next autumn.", "明年秋天，我们再见。"],
    ],
    picture: 27,
    days: [-95, -35],
  },
];

/**
 * Hours and seats exist only in the prose: days counts whole days, and an article has no field for
 * 19:30 or for a limit of twenty seats. Changing such a number therefore changes what people read
 * and nothing else. The English and Chinese halves often write it differently, as with "Twelve
 * seats" and 十二个座位, so a search for digits misses both. The fourth salon ran from 60 to 40 days
 * ago, and its text looks back accordingly.
 */
export const salons: Article[] = [
  {
    title: ["Vinyl Night in Shanghai", "上海黑胶之夜"],
    description: ["One album from start to finish, with the lights down.", "调暗灯光，把一张专辑从头听到尾。"],
    paragraphs: [
      [
        "No skipping, and no talking until the needle lifts. Afterwards there is tea, and the engineer who cut the record answers questions.",
        "不切歌，唱针抬起之前也不交谈。之后有茶，还有为这张唱片刻纹的工程师回答提问。",
      ],
      ["Twenty seats, from 19:30. We call you to confirm yours.", "共二十个座位，19:30 开始。报名后我们会电话确认。"],
    ],
    picture: 47,
    days: [-2, 12],
  },
  {
    title: ["Meet Our Tuners", "与调音师面对面"],
    description: ["Hear three prototypes and tell us which to build.", "试听三副原型机，告诉我们该量产哪一副。"],
    paragraphs: [
      [
        "They look the same and differ by less than two decibels. Our acoustics team will show the measurements only after you have voted.",
        "它们外观相同，差别不到两分贝。声学团队会在你投票之后，才公布测量曲线。",
      ],
      ["At our workshop in Shenzhen, from 14:00. Bring the songs that you know best.", "深圳工坊，14:00 开始。请带上你最熟悉的歌。"],
    ],
    picture: 55,
    days: [-6, 6],
  },
  {
    title: ["A Song in an Afternoon", "一个下午，写一首歌"],
    description: ["A songwriting table for beginners, in Hangzhou.", "杭州，一张写给初学者的创作桌。"],
    paragraphs: [
      [
        "阿澈 starts with one sentence that you overheard this week and helps you grow it into a verse and a chorus. You needn't read music.",
        "阿澈会从你这周偶然听到的一句话开始，陪你把它写成主歌与副歌。不识谱也没关系。",
      ],
      ["Twelve seats. Guitars and keyboards are there.", "共十二个座位，现场备有吉他与键盘。"],
    ],
    picture: 45,
    days: [-11, 26],
  },
  {
    title: ["Strings in the Courtyard", "庭院里的弦乐"],
    description: ["A quartet in Chengdu, live and through earphones.", "成都，一场四重奏，现场与耳机各听一遍。"],
    paragraphs: [
      [
        "We recorded the first movement and played it back at once to guests who hadn't left their seats. Most of them missed the birds.",
        "我们录下第一乐章，随即放给仍坐在原位的客人听。多数人说，少了院子里的鸟叫。",
      ],
      ["Next time we will point a microphone at the tree.", "下一次，我们会留一支话筒给那棵树。"],
    ],
    picture: 41,
    days: [-60, -40],
  },
];

/**
 * Totals such as seven finished rooms or 8,400 returned pairs are fixed text, while the days
 * around them move with today; they don't grow as time passes. The third article shows how near an
 * end can be: [-44, 4] has run for 44 of its 48 days. The fourth, [-120, -60], is over and tells
 * its result. The pictures are numbers of drawn scenes, and the type accepts any number, so a
 * wrong one still compiles.
 */
export const charity: Article[] = [
  {
    title: ["A Music Room for Every School", "一校一间音乐教室"],
    description: ["Instruments and speakers for twenty mountain schools.", "为二十所山区小学送去乐器与音箱。"],
    paragraphs: [
      [
        "For every Hearth speaker sold this season we put aside fifty yuan. Seven rooms are finished, and the first school choir has forty voices.",
        "本季每售出一只围炉音箱，我们就捐出五十元。七间教室已经落成，第一支校合唱团有四十个孩子。",
      ],
      ["We publish what was bought for each school at the end of the month.", "每月月底，我们都会公布每所学校的采购明细。"],
    ],
    picture: 42,
    days: [-5, 55],
  },
  {
    title: ["Keep Your Hearing", "爱耳行动"],
    description: ["Free hearing checks at all our dealers.", "全部门店提供免费听力筛查。"],
    paragraphs: [
      [
        "Hearing fades so slowly that others notice it first. A check takes ten minutes, and you needn't own anything of ours.",
        "听力的衰退很慢，往往是旁人先察觉。筛查只需十分钟，也不必是我们的用户。",
      ],
      [
        "Bring your parents. And on a loud train, use noise cancelling before you reach for the volume.",
        "带上父母一起来吧。在嘈杂的车厢里，请先打开降噪，再考虑调大音量。",
      ],
    ],
    picture: 38,
    days: [-18, 30],
  },
  {
    title: ["Old Earphones, New Trees", "旧耳机，新树苗"],
    description: ["Hand in a broken pair of any brand, and we plant a tree.", "交回一副任意品牌的旧耳机，我们种下一棵树。"],
    paragraphs: [
      [
        "Copper, magnets and batteries don't belong in a drawer or a bin. Pairs that can be mended go to libraries; the rest are taken apart for recycling.",
        "铜线、磁铁与电池，不该留在抽屉或垃圾桶里。能修好的会送往图书馆，其余的拆解回收。",
      ],
      ["So far 8,400 pairs have come back.", "到目前为止，已有八千四百副耳机回到我们手中。"],
    ],
    picture: 37,
    days: [-44, 4],
  },
  {
    title: ["Lend Your Voice", "把声音借给一本书"],
    description: ["Volunteers recorded 150 books for blind readers.", "志愿者为视障读者录制了一百五十本书。"],
    paragraphs: [
      [
        "Our studio stood open every evening for two months. The youngest reader was nine, and the oldest, at eighty-one, read a cookery book with her own corrections.",
        "两个月里，我们的录音棚每晚开放。最小的朗读者九岁；最年长的八十一岁，她读了一本菜谱，还顺手改正了几处。",
      ],
      ["The recordings are now with the city's library.", "这些录音现已交给市图书馆。"],
    ],
    picture: 15,
    days: [-120, -60],
  },
];
