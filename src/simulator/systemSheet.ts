import { shallowReactive } from "vue";

/** What the phone's own system shows over the app: permission dialogs, payment, sign-in and share sheets. */
export interface SystemQuestion {
  kind: "dialog" | "sheet";
  title: string;
  text?: string;
  /** A text that the app gave to explain itself; the system shows it at the top of the screen. */
  explanation?: { title: string; content: string };
  options: { label: string; value: number; tone?: "primary" | "quiet" }[];
  /** What a tap beside a sheet, or taking it away, answers. */
  cancelValue: number;
}

interface OpenQuestion extends SystemQuestion {
  answer(value: number): void;
}

export const questions = shallowReactive<OpenQuestion[]>([]);

export function askSystem(question: SystemQuestion): Promise<number> {
  return new Promise((resolve) => {
    const open: OpenQuestion = {
      ...question,
      answer(value) {
        const index = questions.indexOf(open);
        if (index < 0) return;
        questions.splice(index, 1);
        resolve(value);
      },
    };
    questions.push(open);
  });
}

export function dismissQuestion(): boolean {
  const question = questions[0];
  question?.answer(question.cancelValue);
  return Boolean(question);
}
