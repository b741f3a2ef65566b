/** Terms that no title, prompt or comment may hold. A real service keeps a far longer list. */
const restricted = ["buy drugs", "buy weapons", "online casino", "赌博", "毒品", "枪支", "色情"];

export const restrictedTermsIn = (text: string) => restricted.filter((term) => text.toLowerCase().includes(term));
