import type { FormAnswers, WidgetFormField } from "../../store/records.types";
import { isEmptyAnswer, RATE_COMMENT } from "../form-answers";

/** Two questions with two options each, a rating and its comment: such a form is answered in place, not in steps. */
export function isRatingFormShape({ fields = [] }: { fields?: WidgetFormField[] }): boolean {
  const radios = fields.filter(({ type }) => type === "radio");
  return (
    fields.length === 4 &&
    radios.length === 2 &&
    radios.every(({ options }) => options?.length === 2) &&
    fields.some(({ type }) => type === "rating") &&
    fields.some(({ name }) => name === RATE_COMMENT)
  );
}

/** Returns the indexes of the fields to show: each question appears once the one before it has an answer. */
export function visibleRatingFields(fields: WidgetFormField[], answers: FormAnswers): Set<number> {
  const visible = new Set<number>();
  for (const [index, { name, dependOn }] of fields.entries()) {
    if (dependOn) continue;
    visible.add(index);
    if (isEmptyAnswer(answers[name])) break;
  }
  for (const [index, { dependOn }] of fields.entries()) {
    if (!dependOn || isEmptyAnswer(answers[dependOn])) continue;
    if (visible.has(fields.findIndex(({ name }) => name === dependOn))) visible.add(index);
  }
  return visible;
}
