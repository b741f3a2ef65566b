import type { Texts } from "../../types";

/** AI drawing, photo translation and the companions to chat with. */
export const aiDrawingAndCompanions = {
  // Drawing styles
  styleRandomBlindBox: ["Random Blind Box", "随机盲盒"],
  styleRealisticPhoto: ["Realistic Photography", "写实摄影"],
  styleVintageOldManga: ["Vintage Old Manga", "复古漫画"],
  styleChinese3D: ["Chinese 3D", "国风3D"],
  styleCartoonC4D: ["Cartoon C4D", "卡通C4D"],
  styleGhibli: ["Ghibli Style", "吉卜力风格"],
  styleRealSceneIllustration: ["Real Scene Illustration", "实景插画"],
  style3DPolaroid: ["3D Polaroid", "3D拍立得"],
  styleCGRendering: ["CG Rendering", "CG渲染"],
  style3DCartoon: ["3D Cartoon", "3D卡通"],
  drawingHistory: ["Drawing History", "绘画历史"],
  drawingGenerating: ["In Progress", "生成中"],
  drawingComplete: ["Finished", "已完成"],

  // Photo translation
  photoTranslation: ["Photo Translation", "拍照翻译"],
  faceToFaceTranslation: ["Face-to-Face Translation", "面对面翻译"],
  autoRecognition: ["Auto-Detect", "自动识别"],
  clickToTakePhoto: ["Tap to take a photo", "点击拍照"],
  retakePhoto: ["Retake", "重拍"],
  processing: ["Processing...", "处理中..."],
  translating: ["Translating...", "翻译中..."],
  translate: ["Translate", "翻译"],
  needCameraPermission: ["Camera permission needed", "需要相机权限"],
  cameraForTranslate: [
    "Camera permission needed to photograph text for translation",
    "为了拍摄需要翻译的文字, 我们需要申请您设备的相机权限",
  ],
  enableCameraInSettings: ["Please allow camera access in system settings", "请前往系统设置开启相机权限"],

  // Drawing
  textToImage: ["Text to Image", "文生图"],
  imageToImage: ["Image to Image", "图生图"],
  addOriginalImage: ["Add a picture", "添加原图"],
  freeExperience: ["Free Trial", "免费体验"],
  pleaseSelectImageFirst: ["Please add a picture first", "请先添加图片"],
  aiGenerating: ["AI is drawing", "AI绘制中"],
  estimatedTenSeconds: ["About 10 seconds", "预计需要10秒"],
  taskSubmitted: ["Your drawing is on its way", "已提交，正在为你绘制"],
  canvasRatio: ["Canvas Ratio", "画布比例"],
  textToImagePlaceholder: [
    "Describe the picture you have in mind, such as a cat listening to records by a rainy window",
    "描述你想要的画面，例如：雨天窗边，一只猫在听黑胶唱片",
  ],
  pleaseEnterKeywords: ["Please describe your picture first", "请先描述你想要的画面"],
  ratioAvatar: ["Avatar", "头像"],
  ratioPhone: ["Phone Screen", "手机壁纸"],
  ratioArticle: ["Article Image", "文章配图"],
  ratioPoster: ["Promo Poster", "宣传海报"],

  // Companions
  roleCompanionTitle: ["Choose a Companion", "选择陪伴角色"],
  roleCuteGirlfriendName: ["Cute Girlfriend", "可爱女友"],
  roleCuteGirlfriendDesc: ["Sweet and playful, and always curious about your day", "软萌俏皮，每天都想听你说说话"],
  roleSunshineGuyName: ["Sunshine Guy", "阳光男孩"],
  roleSunshineGuyDesc: ["Cheerful and sincere, with a bright side to everything", "开朗真诚，总能带来好心情"],
  roleWarmBestFriendName: ["Warm Best Friend", "暖心闺蜜"],
  roleWarmBestFriendDesc: ["Hears you out and stays on your side", "懂你的小情绪，永远站在你这边"],
  roleLifeMentorName: ["Life Mentor", "人生导师"],
  roleLifeMentorDesc: ["Calm advice when you're at a crossroads", "面对困惑与选择，陪你理清思路"],
  roleWorryShopName: ["The Worry Counter", "烦恼寄存处"],
  roleWorryShopDesc: ["Leave your worries here and walk on lighter", "放下烦恼，轻装出发"],
  roleHumorPartnerName: ["Funny Buddy", "幽默搭子"],
  roleHumorPartnerDesc: ["A joke for every dull moment", "无聊的时候，来逗你开心"],

  pairWithDevice: ['This device will pair with "{deviceName}"', '本设备将与 "{deviceName}" 配对'],
  multiLangTranslator: ["Multilingual Translator", "多语言翻译官"],
} as const satisfies Texts;
