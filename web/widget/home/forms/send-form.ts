import { countOf } from "@/foundation/format/numbers";
import type { SentForm } from "../../store/store-events.types";
import type { Localize } from "../../store/texts";
import type { WidgetStore } from "../../store/widget-store";
import { builtInFormDefinition, findQuestion, RATING_LABELS } from "./built-in-forms";
import { type Answer, type Answers, answerText, type Question, realQuestions } from "./step-form-model";

type FormRequest = "send_form" | "send_fernholt_form";

const lastSends = new WeakMap<WidgetStore, Promise<void>>();

/**
 * Runs `send` and waits for the driver's success or error event. Those events don't name their form, so sends take
 * turns: otherwise one form's success would confirm another that is about to fail.
 */
export function awaitDriver(store: WidgetStore, request: FormRequest, send: () => void): Promise<void> {
  const start = () => sendAndWait(store, request, send);
  const result = (lastSends.get(store) ?? Promise.resolve()).then(start, start);
  lastSends.set(store, result);
  return result;
}

function sendAndWait(store: WidgetStore, request: FormRequest, send: () => void): Promise<void> {
  return new Promise((resolve, reject) => {
    const stopSuccess = store.once(`${request}_success`, () => {
      stopError();
      resolve();
    });
    const stopError = store.once(`${request}_error`, (cause) => {
      stopSuccess();
      reject(cause instanceof Error ? cause : new Error(`The driver refused ${request}.`, { cause }));
    });
    send();
  });
}

function describeAnswer({ type }: Question, answer: Answer | undefined, localize: Localize): string {
  if (type === "rating") {
    const label = RATING_LABELS[Number(answer) - 1];
    return label ? `${answer}/5 (${localize(label)})` : "";
  }
  if (type === "attachments") {
    const count = Number(answer) || 0;
    return count === 0 ? "No files attached." : `${countOf(count, "file")} attached`;
  }
  return Array.isArray(answer) ? answer.join(", ") : (answer ?? "");
}

interface FilledForm {
  name: string;
  attachments: File[];
  /** An attachments question is answered by the number of its files. */
  answers: Answers;
  website: SentForm["website"];
}

export async function sendForm(store: WidgetStore, { name, attachments, answers, website }: FilledForm): Promise<void> {
  const definition = builtInFormDefinition(name, store.localize);
  if (!definition) throw new Error(`There is no form "${name}".`);
  const steps = definition.steps.map((step) => ({
    heading: step.heading,
    answers: realQuestions(step).map((question) => ({
      label: question.label ?? "",
      value: describeAnswer(question, answers[question.name], store.localize),
    })),
  }));
  const replyTo = answerText(answers[findQuestion(definition, "email")?.name ?? ""]);
  // The query and the fragment of a page's URL may hold the visitor's tokens.
  const page = { title: website.title, url: website.url.replace(/[?#].*/s, "") };
  await awaitDriver(store, "send_form", () =>
    store.emit("send_form", { steps, replyTo, website: page, name, attachments }),
  );
}
