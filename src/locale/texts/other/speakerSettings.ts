import type { Texts } from "../../types";

/** The smart speaker's settings: Wi-Fi, Bluetooth, language, time zone and password. */
export const speakerSettings = {
  accountSecurity: ["Account Security", "账号安全"],
  wifiSettings: ["WiFi Settings", "WiFi设置"],
  networkSettings: ["Network Settings", "网络设置"],
  bluetoothSettings: ["Bluetooth Settings", "蓝牙设置"],
  dualDeviceSeries: ["Link Two Speakers", "双机串联"],
  aiSpatialCalibration: ["AI Room Calibration", "AI空间校准"],
  languageTimezone: ["Language & Time Zone", "语言与时区"],

  // Wi-Fi
  wifiNearDeviceTip: [
    "Keep your phone near the speaker for more reliable WiFi search and sync.",
    "请将手机靠近音箱，WiFi搜索和同步会更稳定。",
  ],
  wifiPassword: ["WiFi Password", "WiFi密码"],
  enterWifiPassword: ["Enter WiFi password", "请输入WiFi密码"],
  sendToDevice: ["Send to Device", "发送到设备"],
  sendToDeviceSuccess: ["Sent to device", "已发送到设备"],
  scanningWifi: ["Searching nearby WiFi…", "正在搜索附近的WiFi…"],
  noWifiFound: ["No WiFi found. Pull down to refresh.", "未找到WiFi，下拉可刷新"],
  selectWifiFirst: ["Please select a WiFi network first", "请先选择WiFi"],

  // Bluetooth
  notSet: ["Not set", "未设置"],
  connectedDevice: ["Connected Device", "已连接设备"],
  noConnectedDevice: ["No connected device", "暂无已连接设备"],
  bluetoothName: ["Bluetooth Name", "蓝牙名称"],
  editBluetoothName: ["Edit Bluetooth Name", "修改蓝牙名称"],
  enterBluetoothName: ["Enter Bluetooth name", "请输入蓝牙名称"],
  bluetoothNameMaxLength: ["Bluetooth name can be up to 10 characters", "蓝牙名称最多10个字符"],
  bluetoothNameUpdated: ["Bluetooth name updated", "蓝牙名称已修改"],
  editDeviceName: ["Edit Device Name", "修改设备名称"],
  enterDeviceName: ["Enter device name", "请输入设备名称"],
  confirmModify: ["Confirm", "确认修改"],
  deviceNameUpdated: ["Device name updated", "设备名称已修改"],
  bluetoothResetConfirm: ["Reset Bluetooth? You'll need to pair your devices again.", "确定重置蓝牙吗？重置后需要重新配对设备"],
  bluetoothResetSuccess: ["Bluetooth reset", "蓝牙已重置"],
  disconnectSuccess: ["Disconnected", "已断开连接"],

  // Language and time zone
  networkAutoCalibrateTime: ["Auto calibrate time online", "联网自动校准时间"],
  networkAutoSelectTimezone: ["Auto select time zone online", "联网自动选择时区"],
  beijingTimeUtc8: ["Beijing Time (UTC+8)", "北京时间（UTC+8）"],
  chineseLanguage: ["Chinese", "中文"],
  selectLanguage: ["Select Language", "选择语言"],
  selectTimezone: ["Select Time Zone", "选择时区"],
  autoTimezoneEnabledTip: ["Online auto time zone is on. Manual selection is disabled.", "已开启联网自动选择时区，无法手动选择"],

  passwordModify: ["Password Change", "修改密码"],
  passwordWillBeModifiedConfirm: ["The password will be changed. Are you sure you want to continue?", "密码即将修改，确定要继续吗？"],
} as const satisfies Texts;
