/*
 * Rebuilds the chat forms from the filled-form events in the archive and reports how often each
 * was shown, filled and answered. Chats selected without filters tell which forms and fields
 * exist, while the chats of the requested period supply the counts. A form is told apart by its
 * form_id and team together, and its impressions come from the chats of that team.
 */
import { groupBy, uniq, uniqBy } from "es-toolkit";
import { z } from "zod";
import type { FormField } from "@/services/agent-chat/chat.types";
import type { ChatFormFieldResult, ChatFormsResult, ChatFormType } from "@/services/reports/chat-reports.types";
import { wire } from "../../../core/endpoint";
import { DAY } from "../../../core/workspace";
import { report } from "../../../services/quintaro";
import type { ThreadOfChat } from "../../chats/archive/select-threads";
import { reportQuery } from "../report-query";
import { echo } from "../series";
import { listResponses, selectChats } from "./chat-figures";

/**
 * The request and the events spell the form types differently, so they are compared through this
 * map.
 */
const EVENT_FORM_TYPES = { pre_chat: "prechat", post_chat: "postchat" };
const CHOICE_TYPES: FormField["type"][] = ["radio", "select", "checkbox", "group_chooser"];
/** The answers to text fields are left out of a longer range. */
const MAX_TEXT_DAYS = 93;

/**
 * A chat belongs to the first of its groups only, and to team 0 when it has none.
 */
const getTeamId = ({ thread }: ThreadOfChat) => thread.access.group_ids[0] ?? 0;

const listFilledForms = (threads: ThreadOfChat[], type: ChatFormType) =>
  threads.flatMap((item) =>
    item.thread.events.flatMap((event) =>
      event.type === "filled_form" && event.form_type === EVENT_FORM_TYPES[type]
        ? { ...event, teamId: getTeamId(item) }
        : [],
    ),
  );

/** The pre-chat form is offered before every chat, and the post-chat form after one that got a reply. */
const wasDisplayed = (item: ThreadOfChat, type: ChatFormType) =>
  type === "pre_chat" || listResponses(item).length > 0 || listFilledForms([item], type).length > 0;

/**
 * Reads an answer given as text, as one labelled choice or as a list of choices. Empty labels are
 * dropped, so an unanswered field gives an empty list, which the answered count relies on.
 */
const listAnswers = ({ answer, answers = [] }: FormField): string[] =>
  [typeof answer === "string" ? answer : (answer?.label ?? ""), ...answers.map(({ label }) => label)].filter(Boolean);

/**
 * The label comes before the id, so fields with the same label are counted as one even when their
 * ids differ.
 */
const getFieldKey = ({ label, id }: FormField) => label || id || "";

/** A form's fields and their choices are those that it has ever been sent with. */
function describeFields(everSent: FormField[], sent: FormField[], withText: boolean): ChatFormFieldResult[] {
  // uniqBy keeps the first field for each key, so the id, type and required flag come from the
  // first event in the given order.
  return uniqBy(everSent, getFieldKey).flatMap((field) => {
    const isChoice = CHOICE_TYPES.includes(field.type);
    if (!isChoice && !withText) return [];
    const collect = (fields: FormField[]) =>
      fields.filter((other) => getFieldKey(other) === getFieldKey(field)).flatMap(listAnswers);
    // A choice field starts with every label ever chosen at 0, a text field with none. If Sales
    // and Billing were ever chosen and the period has Billing twice, the result is Sales 0 and
    // Billing 2.
    const counts = new Map((isChoice ? uniq(collect(everSent)) : []).map((label) => [label, 0]));
    for (const label of collect(sent)) counts.set(label, (counts.get(label) ?? 0) + 1);
    return {
      field_id: field.id ?? getFieldKey(field),
      label: field.label ?? "",
      type: field.type,
      required: field.required ?? false,
      answers: [...counts].map(([label, count]) => ({ label, count })),
    };
  });
}

export const endpoints = [
  report("chats/chat_forms", {
    body: reportQuery.extend({ form_type: z.enum(["pre_chat", "post_chat"]) }),
    response: wire<ChatFormsResult>(),
    handle(request) {
      const { filters, form_type: type } = request.body;
      const threads = selectChats(request, filters);
      const filled = listFilledForms(threads, type);
      // A range of exactly 93 days still includes the text answers.
      const withText = Date.parse(filters.to) - Date.parse(filters.from) <= MAX_TEXT_DAYS * DAY;
      // The empty filters keep a form in the report, with a count of 0, when its team had chats in
      // the period but nobody filled it. The reversal decides which event comes first in a group,
      // and so gives the form its created_at.
      const everFilled = listFilledForms(selectChats(request, {}).toReversed(), type);

      const forms = Object.values(groupBy(everFilled, ({ form_id, teamId }) => `${form_id} ${teamId}`)).flatMap(
        (ever) => {
          const [first] = ever;
          if (!first) return [];
          const sent = filled.filter(({ form_id, teamId }) => form_id === first.form_id && teamId === first.teamId);
          // Impressions depend on the team and form type alone, so two forms of one team show the
          // same number.
          const shown = threads.filter((item) => getTeamId(item) === first.teamId && wasDisplayed(item, type));
          if (shown.length === 0) return [];
          const getFields = (events: typeof ever) => events.flatMap(({ fields }) => fields);
          return {
            form_id: first.form_id,
            group_id: first.teamId,
            created_at: first.created_at,
            count: sent.length,
            answered: sent.filter(({ fields }) => fields.flatMap(listAnswers).length > 0).length,
            impressions: shown.length,
            fields: describeFields(getFields(ever), getFields(sent), withText),
          };
        },
      );
      return {
        request: { ...echo(request.body), form_type: type },
        forms: forms.sort((a, b) => a.group_id - b.group_id),
        text_fields_available: withText,
      };
    },
  }),
];
