/*
 * Holds the calculations behind the chat forms report, from building its queries to shaping card
 * figures, period comparisons and CSV rows. Raw results pass through `toFormCard` for the cards
 * and through `summarizeForms` for the tiles. Rates are percentages, and null when there is
 * nothing to divide by, which keeps "no data" apart from 0%.
 */
import { sumBy } from "es-toolkit";
import { FormFieldType } from "@/services/agent-chat/chat.types";
import { ChatFormFieldType } from "@/services/configuration/forms/chat-form-field-type";
import type {
  ChatFormFieldResult,
  ChatFormResult,
  ChatFormsQuery,
  ChatFormType,
} from "@/services/reports/chat-reports.types";
import type { ReportFiltersState } from "../../filters/report-filters.types";
import { buildPreviousRangeQueries } from "../../query/previous-range-queries";

/**
 * The `Record` type demands a title for each form type. The order here is also the order of the
 * filter's options.
 */
export const FORM_TITLES: Record<ChatFormType, string> = { pre_chat: "Pre-chat form", post_chat: "Post-chat form" };

/**
 * Anything other than "post_chat", including an unset filter, counts as pre-chat.
 */
export const getFormType = ({ formType }: ReportFiltersState): ChatFormType =>
  formType?.value === "post_chat" ? "post_chat" : "pre_chat";

/** The range, and the period before it that the trends compare with. */
export function buildChatFormsQueries(state: ReportFiltersState, timezone: string): ChatFormsQuery[] {
  const teamIds = state.team?.value ?? [];
  // Without a chosen team the `groups` filter is omitted altogether, not sent as an empty list.
  // Team ids are converted to numbers for the query.
  const filters = teamIds.length > 0 ? { groups: { values: teamIds.map(Number) } } : {};
  return buildPreviousRangeQueries(state.from.value, state.to.value, timezone, filters).map((query) => ({
    ...query,
    form_type: getFormType(state),
  }));
}

/**
 * 3 of 12 gives 25. A whole of 0 gives null instead of NaN or Infinity.
 */
const toPercent = (part: number, whole: number): number | null => (whole > 0 ? (part / whole) * 100 : null);

const { Header, Radio, Select, Checkbox, Rating, Group } = ChatFormFieldType;
/**
 * Fields of these types are drawn as bars; the remaining ones, apart from headers, are listed as
 * text.
 */
const CHOICE_TYPES: ChatFormFieldResult["type"][] = [
  Radio,
  Select,
  Checkbox,
  Rating,
  Group,
  FormFieldType.GroupChooser,
];

function getFieldStats({ fields, count, answered }: Pick<ChatFormResult, "fields" | "count" | "answered">) {
  return fields
    .filter(({ type }) => type !== Header)
    .map(({ field_id: fieldId, label, type, required, answers }) => {
      // Adds up answers, not people, so a checkbox field can count more responses than the form
      // has.
      const responses = sumBy(answers, (answer) => answer.count);
      const multiSelect = type === Checkbox;
      // One customer can tick several boxes, so checkbox shares are taken from `answered` and may
      // add up to more than 100. With 10 answered and counts of 8 and 6 they are 80% and 60%. For
      // the same reason a checkbox field gets no completion rate.
      const base = multiSelect ? answered : responses;
      return {
        fieldId,
        label: label || fieldId,
        type,
        required,
        responses,
        multiSelect,
        isChoice: CHOICE_TYPES.includes(type),
        completionRate: multiSelect ? null : toPercent(responses, count),
        answers: answers.map((answer) => ({ ...answer, share: toPercent(answer.count, base) ?? 0 })),
      };
    });
}
export type FieldStats = ReturnType<typeof getFieldStats>[number];

export const toFormCard = (form: ChatFormResult) => ({
  formId: form.form_id,
  groupId: form.group_id,
  createdAt: form.created_at,
  responses: form.count,
  impressions: form.impressions,
  completionRate: toPercent(form.count, form.impressions),
  fields: getFieldStats(form),
});
export type FormCardData = ReturnType<typeof toFormCard>;

/**
 * The rate comes from the totals, so large forms weigh more. Forms with 10 of 100 and 9 of 10 give
 * 19 of 110, about 17.3%, where averaging their rates would give 50%.
 */
function addUp(forms: ChatFormResult[]) {
  const responses = sumBy(forms, ({ count }) => count);
  const impressions = sumBy(forms, (form) => form.impressions);
  return { responses, impressions, completionRate: toPercent(responses, impressions) };
}

/**
 * Differences are absolute: a rate that goes from 40% to 46% yields 6, in percentage points. It is
 * null if either period had no displays. The number of forms gets no difference.
 */
export function summarizeForms(current: ChatFormResult[], previous: ChatFormResult[]) {
  const [now, before] = [addUp(current), addUp(previous)];
  const deltas = {
    responses: now.responses - before.responses,
    impressions: now.impressions - before.impressions,
    completionRate:
      now.completionRate === null || before.completionRate === null ? null : now.completionRate - before.completionRate,
  };
  return { forms: current.length, ...now, deltas };
}
export type FormsSummary = ReturnType<typeof summarizeForms>;

interface FormCsvHeading {
  formType: ChatFormType;
  /** ISO dates. */
  from: string;
  to: string;
  teamName: string;
  createdOn: string;
}

/**
 * A heading and two blank rows come first, then three rows for each field: answer labels, their
 * counts in the same columns, and a blank row. Row lengths vary with the number of answers.
 */
export const toFormCsvRows = (card: FormCardData, heading: FormCsvHeading): string[][] => [
  [FORM_TITLES[heading.formType]],
  [`Date range: ${heading.from} - ${heading.to}`],
  [`Filled out: ${card.responses}`],
  [`Group: ${heading.teamName}`],
  [`Form created on: ${heading.createdOn}`],
  [""],
  [""],
  ...card.fields.flatMap(({ label, responses, answers }) => [
    [label, ...answers.map((answer) => answer.label)],
    [`Number of answers: ${responses}`, ...answers.map(({ count }) => String(count))],
    [""],
  ]),
];
