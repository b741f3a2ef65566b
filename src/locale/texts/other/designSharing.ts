import type { Texts } from "../../types";

/** Publishing a post, sharing an earphone design and opening a shared one, uploading an MV. */
export const designSharing = {
  publishSuccess: ["Published", "发布成功"],
  enterCustomDynamicDesc: ["Write a few words first", "请输入正文内容"],
  enterTitle: ["Enter a title", "请输入标题"],
  likePost: ["Like", "点赞"],
  publish: ["Publish", "发布"],
  goodTitleTips: ["A good title gets more likes", "填个好标题，收获更多赞"],
  shareCustomDynamic: ["Share the story of your custom earphones", "分享你的耳机定制故事"],
  catchyTitleTip: ["Tell us about your work and what inspired it", "说说你的作品和创作灵感"],
  allowOneClickCustom: ["Let others order this design", "允许他人一键定制同款"],
  disclosePersonalInfo: ["Show my profile", "公开我的个人信息"],
  shareCustomization: ["Share Your Design", "分享定制"],

  // Sharing a design. The receiving app knows the code label by its wording.
  customShareTextIntro: ["I designed my own earphones with VornelMusic. Take a look!", "我在 VornelMusic 定制了一副专属耳机，快来看看吧！"],
  customShareTextHint: [
    "Copy this whole message and open VornelMusic to see the design",
    "复制整段内容，打开 VornelMusic 即可查看定制方案",
  ],
  earphonePreview: ["3D preview of your earphone. Drag to turn it.", "耳机 3D 预览，拖动可旋转"],
  earphonePreviewFailed: [
    "The 3D preview can't be shown. You can still design and order your earphones.",
    "暂时无法显示 3D 预览，不影响继续定制和下单。",
  ],
  customShareLabelModel: ["Model", "耳机型号"],
  customShareLabelEarShape: ["Ear shape", "耳型"],
  customShareLabelPanel: ["Faceplate", "面板"],
  customShareLabelShell: ["Shell", "腔体"],
  customShareLabelLogo: ["Logo", "Logo"],
  customShareCodeLabel: ["Code: ", "识别码："],
  customShareModalTitle: ["Open shared design", "打开定制分享"],
  customShareModalDetected: ["Found a shared earphone design", "检测到耳机定制分享"],
  customShareModalFriendShared: ["A friend shared a customization with you", "好友分享了一个定制方案"],
  customShareModalAskOpen: ["Open it in the customization page?", "是否打开定制页面查看？"],
  customShareLoginFirst: ["Please log in to view the shared design", "请先登录后查看定制分享"],
  customShareOpen: ["Open", "打开"],

  localMVUpload: ["Upload a Local MV", "上传本地MV"],
  videoUploading: ["Uploading video", "视频上传中"],
  uploadMVVideo: ["Upload your MV first", "请上传MV视频"],
  enterMVTitle: ["Enter a title for your MV", "请输入MV标题"],
  notNow: ["Not Now", "暂不"],
  tryNow: ["Try It Now", "立即体验"],
  downloading: ["Downloading", "下载中"],
  dearUser: ["Dear user", "尊敬的用户"],
  retryWithDetails: [". Add more detail and try again.", "，请补充更多细节后重试"],
} as const satisfies Texts;
