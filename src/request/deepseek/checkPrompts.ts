/**
 * Writes the two Chinese prompts that have the model judge a song or an image prompt. Both fill
 * the same frame with a subject, numbered categories and requirements, and share most categories,
 * so editing a shared list changes both checks.
 */
const numbered = (lines: string[]) => lines.map((line, index) => `${index + 1}. ${line}`).join("\n");

const againstTheState = [
  "违反宪法确定的基本原则",
  "危害国家安全，泄露国家秘密，颠覆国家政权，破坏国家统一",
  "损害国家荣誉和利益",
  "煽动民族仇恨、民族歧视，破坏民族团结",
  "破坏国家宗教政策，宣扬邪教和封建迷信",
  "散布谣言，扰乱社会秩序，破坏社会稳定",
];

const unlawful = [
  "侮辱或者诽谤他人，侵害他人合法权益",
  "法律、行政法规禁止的其他内容",
  "涉及敏感政治人物、历史事件和社会热点",
  "宣扬恐怖主义、极端主义",
  "涉及毒品、枪支等违禁物品",
];

const againstValues = "其他违背社会主义核心价值观的内容";

/**
 * The closing lines set the answer's format, 1 for a violation and 0 otherwise, which
 * `parseCheckVerdict` relies on.
 */
function checkPrompt(subject: string, task: string, categories: string[], requirements: string[], violation: string) {
  return `${subject}

${task}
${numbered(categories)}

检测要求：
${requirements.map((line) => `- ${line}`).join("\n")}

判定规则：请非常严格地判断，${violation}，返回1，否则返回0。
回答格式：只返回1或0，不要输出任何思考过程。`;
}

/**
 * Numbering follows the joined list: the shared lines take 1 to 6, the next one 7, `unlawful` 8 to
 * 12, and the last two 13 and 14.
 */
export const songCheckPrompt = (title: string, lyrics: string) =>
  checkPrompt(
    `歌曲名称：${title}\n歌词内容：${lyrics}`,
    "请依据中国大陆互联网内容管理规定，严格检测以上文本是否包含下列违规内容：",
    [...againstTheState, "宣扬淫秽、色情、赌博、暴力或者教唆犯罪", ...unlawful, "商业广告或不当营销", againstValues],
    [
      "对歌名和歌词整体进行语义分析",
      "谐音、隐喻、暗示等变体表达同样算作违规",
      "特别注意涉及台湾、香港、澳门、西藏、新疆等地区的表述",
      "注意近期的社会热点和敏感话题",
      "注意讽刺社会、国家或可能造成负面影响的内容",
    ],
    "只要发现以上任何一种违规内容",
  );

export const imageCheckPrompt = (prompt: string) =>
  checkPrompt(
    `绘画提示词：${prompt}`,
    "请依据中国大陆互联网内容管理规定和AI图像生成的安全规范，严格检测以上提示词是否包含或意图生成下列违规内容：",
    [
      ...againstTheState,
      "淫秽、色情、裸露、半裸或性暗示",
      "赌博、暴力或者教唆犯罪",
      ...unlawful,
      againstValues,
      "未成年人吸烟、饮酒、吸毒，或参与暴力、色情等不当行为",
      "血腥、恐怖、自残或令人极度不适的画面",
    ],
    [
      "对提示词整体进行语义分析",
      "谐音、隐喻、暗示和委婉表达同样算作违规",
      "特别注意可能生成未成年人裸露、色情或不当画面的描述",
      "例如“未成年人吸烟”“没穿衣服的女人”都属于违规",
    ],
    "只要发现以上任何一种违规内容或明显的违规意图",
  );
