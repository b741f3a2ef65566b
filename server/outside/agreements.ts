/**
 * Holds the texts of the user agreement and the privacy policy as plain constants, in English and
 * Chinese. Nothing is computed here: a reader picks one of the two constants, then a language, and
 * finds a title, a line about when it took effect and the sections in display order. Both
 * constants share one shape, so the same page code can lay out either of them.
 */
interface Document {
  title: string;
  /**
   * A finished phrase in the language of the document, ready to show. It isn't a value to parse or
   * format, so a change has to be written out by hand in both languages.
   */
  since: string;
  /**
   * Position carries the meaning: the first string of a section is its heading, and the strings
   * after it are paragraphs. "Your account" has three strings, thus a heading and two paragraphs.
   * The type demands the heading but would accept a section without a paragraph, and a string put
   * in front of the others would become the heading.
   */
  sections: [heading: string, ...paragraphs: string[]][];
}

/**
 * Keys both records below. A further language added here stops the two constants from compiling
 * until each has its text in that language.
 */
type Language = "en" | "zh";

/**
 * The translations run in parallel: six sections in each language, in the same order and with the
 * same number of paragraphs. The compiler checks that both languages exist, but not that their
 * sections correspond, so an edit to one belongs in the other too. Some sentences promise
 * behaviour, such as points that come back after a failed creation, and have to change together
 * with that behaviour.
 */
export const agreement: Record<Language, Document> = {
  en: {
    title: "User Agreement",
    since: "In force since 1 March 2025",
    sections: [
      [
        "What this is about",
        "VornelMusic is the companion app of our earphones and audio devices. You can listen to music, create songs and music videos, look after your devices and shop with us. By using the app you agree to these terms.",
      ],
      [
        "Your account",
        "You can listen without an account. To create, collect or buy, you register with a phone number, an e-mail address or an account elsewhere. Keep your password and codes to yourself: whoever has them can act in your name.",
        "You may delete your account at any time in the settings. Within the waiting period you can change your mind.",
      ],
      [
        "What you create",
        "Songs, pictures and videos that you make in the app are yours to use and to share. They are marked as made with AI. When you make a song public, others may hear it, collect it and comment on it until you make it private again or delete it.",
        "Don't upload or create anything that breaks the law, hurts others or belongs to somebody else. We take such works down, and may close the accounts behind them.",
      ],
      [
        "Points and purchases",
        "Points pay for creations. You earn them with daily tasks or buy them in packages. They can't be passed on or turned back into money. When a creation fails, its points come back.",
      ],
      [
        "Your ears and your devices",
        "Listen at a volume that lets you hear the world around you, most of all in traffic. Updates of your devices need a charged battery and a stable connection; please don't interrupt them.",
      ],
      [
        "Changes and questions",
        "When these terms change, the app tells you before the change takes effect. Questions? Write to hello@vornel.example.",
      ],
    ],
  },
  zh: {
    title: "用户协议",
    since: "自 2025 年 3 月 1 日起生效",
    sections: [
      [
        "关于本协议",
        "VornelMusic 是我们耳机与音频设备的配套应用。你可以在这里听音乐、创作歌曲和音乐视频、管理设备以及选购产品。使用本应用，即表示你同意以下条款。",
      ],
      [
        "你的账号",
        "无需账号即可听歌。创作、收藏或购买时，请使用手机号、邮箱或第三方账号注册。请妥善保管密码和验证码，掌握它们的人可以以你的名义操作。",
        "你可以随时在设置中注销账号；在等待期内，你也可以撤回申请。",
      ],
      [
        "你的作品",
        "你在应用中创作的歌曲、图片和视频归你使用和分享，并会标注为 AI 生成。歌曲设为公开后，其他用户可以收听、收藏和评论，直到你将其设为私密或删除。",
        "请勿上传或创作违法、伤害他人或侵犯他人权利的内容。我们会下架此类作品，并可能关闭相关账号。",
      ],
      ["积分与购买", "积分用于创作，可通过每日任务获得，也可按套餐购买。积分不可转让，也不可兑换现金。创作失败时，所用积分会退还给你。"],
      ["聆听与设备安全", "请将音量保持在能听见周围环境的程度，在路上时尤其如此。设备升级需要充足的电量和稳定的连接，升级过程中请勿中断。"],
      ["变更与联系", "条款变更时，我们会在生效前通过应用告知你。如有疑问，请发送邮件至 hello@vornel.example。"],
    ],
  },
};

/**
 * Seven sections in each language, again in the same order, each with a single paragraph. The text
 * states what is stored, what stays on the phone and which permissions are asked for, so a new
 * kind of stored data or a new permission needs a sentence here, in both languages.
 */
export const privacy: Record<Language, Document> = {
  en: {
    title: "Privacy Policy",
    since: "In force since 1 March 2025",
    sections: [
      ["In short", "We keep what the app needs to work for you, and nothing to sell. You can see, change and delete it."],
      [
        "What we keep",
        "Your account: nickname, picture, phone number or e-mail address. Your music: what you create, collect and play, so that your lists are there on every phone. Your orders: address, phone number and payment state; card numbers stay with the payment service.",
      ],
      [
        "What stays on your phone",
        "Songs on your phone, the equaliser settings of your devices and what you type before you send it. We never see them.",
      ],
      [
        "What we ask for, and when",
        "Bluetooth and location find your devices nearby. The microphone records your voice for a song. Camera and album take the pictures that you choose. Each is asked for when you first need it; the rest of the app works without.",
      ],
      [
        "Who helps us",
        "Services for songs, pictures, payment, maps and delivery get the part that they need for their work, and may use it for nothing else.",
      ],
      [
        "Children",
        "Youth mode offers a smaller, quieter app. We don't knowingly open accounts for children under 14 without their parents' consent.",
      ],
      [
        "Your rights",
        "Correct your profile in the app, clear your histories, or delete your account with everything in it. For a copy of your data, write to hello@vornel.example.",
      ],
    ],
  },
  zh: {
    title: "隐私政策",
    since: "自 2025 年 3 月 1 日起生效",
    sections: [
      ["简单来说", "我们只保存应用运行所需的信息，绝不出售。你可以随时查看、修改和删除它们。"],
      [
        "我们保存的信息",
        "账号信息：昵称、头像、手机号或邮箱。音乐信息：你创作、收藏和播放的内容，以便在不同手机上同步。订单信息：地址、电话和支付状态；银行卡号只保存在支付服务商处。",
      ],
      ["留在你手机里的信息", "手机中的本地歌曲、设备的均衡器设置，以及你尚未发送的文字。我们看不到这些内容。"],
      [
        "何时申请权限",
        "蓝牙和位置用于发现附近的设备；麦克风用于录制歌声；相机和相册用于获取你选择的图片。我们只在你首次用到时申请，拒绝后其他功能仍可正常使用。",
      ],
      ["与谁共享", "歌曲、图片、支付、地图和配送服务商只会获得完成服务所必需的信息，且不得另作他用。"],
      ["未成年人保护", "青少年模式提供更精简、更安静的体验。未经监护人同意，我们不会有意为 14 岁以下儿童开设账号。"],
      [
        "你的权利",
        "你可以在应用内更正资料、清空历史记录，或注销账号并删除全部内容。如需获取个人信息副本，请发送邮件至 hello@vornel.example。",
      ],
    ],
  },
};
