/*
 * Works out which forms of a thread were answered, which still wait and which were dropped. A
 * single pass remembers the latest open form, and a filled form closes it only if their form ids
 * match. The events must therefore come in the order in which they happened.
 */
import { type ChatEvent, type FormEvent, FormFieldType } from "@/services/agent-chat/chat.types";
import { getAnswer } from "./form-answers";

export type FormStatus =
  | { status: "pending" | "cancelled" }
  | {
      status: "answered";
      filledFormEventId: string;
      answeredCount: number;
      totalCount: number;
      unansweredFieldIds: string[];
    };

/** Headers ask nothing. */
export const getQuestions = ({ fields }: FormEvent) => fields.filter(({ type }) => type !== FormFieldType.Header);

/** The status of each form in a thread, by its event's id. A customer has one form open at a time. */
export function computeFormStatuses(events: readonly ChatEvent[], isThreadActive: boolean): Map<string, FormStatus> {
  const statuses = new Map<string, FormStatus>();
  let open: FormEvent | undefined;
  for (const event of events) {
    if (event.type === "form") {
      open = event;
      // Holds unless the form is answered or still open at the end, so a form replaced by a later
      // one needs no further step.
      statuses.set(event.id, { status: "cancelled" });
    } else if (event.type === "filled_form" && event.form_id === open?.form_id) {
      const questions = getQuestions(event);
      const unanswered = questions.filter((field) => getAnswer(field) === undefined);
      // Keyed by the form that asked, not by the event that answered it. Fields without an id
      // count as unanswered but aren't listed.
      statuses.set(open.id, {
        status: "answered",
        filledFormEventId: event.id,
        answeredCount: questions.length - unanswered.length,
        totalCount: getQuestions(open).length,
        unansweredFieldIds: unanswered.flatMap(({ id }) => id ?? []),
      });
      open = undefined;
    }
  }
  if (open && isThreadActive) statuses.set(open.id, { status: "pending" });
  return statuses;
}
