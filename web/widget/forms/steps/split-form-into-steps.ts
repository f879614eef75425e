/*
 * Groups a flat list of form fields into steps in one pass, keeping their order. Fields collect in
 * an open step until a rule closes it, while information fields wait for the next field to take
 * them along.
 */
import type { WidgetFormField } from "../../store/records.types";
import { isQuestion, RATE_COMMENT } from "../form-answers";

const MAX_QUESTIONS_PER_STEP = 2;
const MAX_OPTIONS_ON_SHARED_STEP = 3;

/**
 * Four options need a step of their own, three do not; missing options count as none.
 */
function needsOwnStep({ type, options = [] }: WidgetFormField): boolean {
  if (type === "radio" || type === "checkbox") return options.length > MAX_OPTIONS_ON_SHARED_STEP;
  return type === "textarea";
}

/** Information fields go with the field that follows them, and a rating shares its step with its comment only. */
export function splitFormIntoSteps(fields: WidgetFormField[]): WidgetFormField[][] {
  const steps: WidgetFormField[][] = [];
  let current: WidgetFormField[] = [];
  let information: WidgetFormField[] = [];

  // Does nothing when no step is open, so closing twice never yields an empty step.
  function close() {
    if (current.length > 0) steps.push(current);
    current = [];
  }

  function add(field: WidgetFormField) {
    current.push(...information, field);
    information = [];
  }

  for (const field of fields) {
    if (field.type === "information") {
      close();
      information.push(field);
    } else if (field.type === "rating") {
      close();
      add(field);
    } else if (field.name === RATE_COMMENT) {
      add(field);
      close();
    } else if (needsOwnStep(field)) {
      close();
      add(field);
      close();
    } else {
      // A rating leaves its step open for the comment; another kind of field closes it first.
      if (current.at(-1)?.type === "rating") close();
      add(field);
      // Three plain questions therefore become steps of two and one.
      if (current.filter(isQuestion).length >= MAX_QUESTIONS_PER_STEP) close();
    }
  }
  close();

  // Information at the end joins the last step, or forms the only step when there is no other.
  if (information.length > 0) steps.push([...(steps.pop() ?? []), ...information]);
  return steps;
}
