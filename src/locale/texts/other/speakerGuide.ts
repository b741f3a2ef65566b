import type { Texts } from "../../types";

/** The speaker's instructions: customer service, first connection and gestures. */
export const speakerGuide = {
  onlineCustomerService: ["Online Customer Service", "在线客服"],
  operationGuide: ["Operation Guide", "操作指南"],
  onlineCustomerServiceDesc: [
    "Questions about your speaker? Scan a code to follow Vornel's official account or to chat with customer service.",
    "使用中遇到问题？扫描下方二维码，关注 Vornel 官方公众号或联系客服，我们会为你解答。",
  ],

  firstConnectTessaryQ8: ["Connecting Tessary Q8 for the First Time", "首次连接 Tessary Q8"],
  firstConnectStep1: ["Turn on the speaker and connect it to your Wi-Fi in its settings.", "打开音箱电源，在音箱的设置中连接 Wi-Fi。"],
  firstConnectStep2: ["Open VornelMusic on your phone and log in.", "在手机上打开 VornelMusic 并登录。"],
  firstConnectStep3: ["Bring up the activation code on the speaker's screen.", "在音箱屏幕上调出激活二维码。"],
  firstConnectStep4: [
    "In VornelMusic, add a device, choose Tessary Q8 and scan the activation code.",
    "在 VornelMusic 中添加设备，选择 Tessary Q8，扫描激活二维码完成绑定。",
  ],
  firstConnectStep5: [
    "To play music over Bluetooth, turn on Bluetooth on your phone and search for devices.",
    "如需通过蓝牙播放音乐，请打开手机蓝牙并搜索设备。",
  ],
  firstConnectStep6: [
    "Choose the speaker in the list and confirm the pairing. You're ready to listen.",
    "在列表中选择该音箱并确认配对，即可开始聆听。",
  ],
  officialAccount: ["Official Account", "官方公众号"],

  operationGestureGuide: ["Gesture Instructions", "手势操作说明"],
  gestureControlCenter: ["Control Center", "控制中心"],
  gestureControlCenterStep1: ["Swipe down from the top of the screen to open the control center.", "从屏幕顶部向下滑动，打开控制中心。"],
  gestureControlCenterStep2: ["Swipe up to close it.", "向上滑动，收起控制中心。"],
  gestureVolumeBrightness: ["Brightness and Volume", "亮度与音量"],
  gestureVolumeBrightnessStep1: [
    "Swipe up from the bottom of the screen to open the brightness and volume panel.",
    "从屏幕底部向上滑动，打开亮度与音量面板。",
  ],
  gestureVolumeBrightnessStep2: ["Drag a slider to adjust it.", "拖动滑块进行调节。"],
  gestureSwitchTheme: ["Switching Themes", "切换主题"],
  gestureSwitchThemeStep1: ["Swipe left on the home screen for the next theme.", "在主屏幕向左滑动，切换到下一个主题。"],
  gestureSwitchThemeStep2: ["Swipe right for the previous one.", "向右滑动，返回上一个主题。"],
  gestureBackClose: ["Back and Close", "返回与关闭"],
  gestureBackCloseStep1: ["Tap the back button to close an open panel or popup.", "点击返回按钮，关闭当前面板或弹窗。"],
  gestureBackCloseStep2: ["Tap it again to return to the home screen.", "再次点击，回到主屏幕。"],
} as const satisfies Texts;
