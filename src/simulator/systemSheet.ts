import { shallowReactive } from "vue";
import type { IconName } from "@/components/app-icon/icons";

/** What the phone's own system shows over the app: permission dialogs, payment, sign-in and share sheets. */
export interface SystemQuestion {
  kind: "dialog" | "sheet";
  title: string;
  text?: string;
  /** A text that the app gave to explain itself; the system shows it at the top of the screen. */
  explanation?: { title: string; content: string };
  options: { label: string; value: number; tone?: "primary" | "quiet"; icon?: IconName }[];
  /** The answer when a sheet is dismissed, by a tap beside it or by code. */
  cancelValue: number;
}

interface OpenQuestion extends SystemQuestion {
  id: number;
  asked: SystemQuestion;
  answer(value: number): void;
}

export const questions = shallowReactive<OpenQuestion[]>([]);

let questionCount = 0;

export function askSystem(question: SystemQuestion): Promise<number> {
  return new Promise((resolve) => {
    const open: OpenQuestion = {
      ...question,
      id: (questionCount += 1),
      asked: question,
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

/** Dismisses a question as the user could; by default the topmost one. */
export function dismissQuestion(asked = questions[0]?.asked): boolean {
  const question = questions.find((open) => open.asked === asked);
  question?.answer(question.cancelValue);
  return Boolean(question);
}
