import { shallowReactive } from "vue";
import type { IconName } from "@/components/app-icon/icons";

type Answer = string | number;

/** What the phone's own system shows over the app: permission dialogs, payment, sign-in and share sheets. */
export interface SystemQuestion<Value extends Answer = Answer> {
  kind: "dialog" | "sheet";
  title: string;
  text?: string;
  /** A text that the app gave to explain itself; the system shows it at the top of the screen. */
  explanation?: { title: string; content: string };
  options: { label: string; value: Value; tone?: "primary" | "quiet"; icon?: IconName }[];
  /** The answer when a sheet is dismissed, by a tap beside it or by code. */
  cancelValue: Value;
}

interface OpenQuestion extends SystemQuestion {
  id: number;
  asked: object;
  answer(value: Answer): void;
}

export const questions = shallowReactive<OpenQuestion[]>([]);

let questionCount = 0;

/** Asks the phone's owner. Returns the `value` of the chosen option. */
export function askSystem<Value extends Answer>(question: SystemQuestion<Value>): Promise<Value> {
  return new Promise((resolve) => {
    const open: OpenQuestion = {
      ...question,
      id: (questionCount += 1),
      asked: question,
      answer(value) {
        const index = questions.indexOf(open);
        if (index < 0) return;
        questions.splice(index, 1);
        resolve(value as Value);
      },
    };
    questions.push(open);
  });
}

/** Shows something of the system's that has only one way on. */
export const showSystem = (kind: SystemQuestion["kind"], title: string, text: string, button: string) =>
  void askSystem({ kind, title, text, options: [{ label: button, value: "", tone: "primary" }], cancelValue: "" });

/** Dismisses a question as the user could; by default the topmost one. */
export function dismissQuestion(asked = questions[0]?.asked): boolean {
  const question = questions.find((open) => open.asked === asked);
  question?.answer(question.cancelValue);
  return Boolean(question);
}
