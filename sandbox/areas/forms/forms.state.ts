/*
 * Keeps the chat forms and widget texts that teams have saved, and supplies defaults for the rest.
 * Lookups go by team, and for forms by type as well. A new workspace starts without saved forms,
 * while the sample one has several published for the General team.
 */
import type { ChatForm, ChatFormField, Phrases } from "@/services/configuration/forms/forms.types";
import { idFrom } from "../../core/ids";
import type { AreaState, Workspace } from "../../core/workspace";
import { SUBJECTS } from "../history/topics";
import { Team } from "../team/sample";

export type StoredFormType = "prechat" | "postchat" | "ask_for_email" | "offline";

interface FormsData {
  /** The forms that a team has saved. */
  chatForms: (ChatForm & { teamId: number })[];
  /** The widget's texts that a team has changed, by team id. The sandbox's widget speaks one language. */
  widgetTexts: Map<number, Phrases>;
}

declare module "../../core/workspace" {
  interface Workspace extends FormsData {}
}

/**
 * The ids are fixed words here, whereas fields added through the API without an id get random
 * ones.
 */
const field = (id: string, type: ChatFormField["type"], label: string, required = false): ChatFormField => ({
  id,
  type,
  label,
  required,
});

const choices = (labels: readonly string[]) => labels.map((label) => ({ label, checked: false }));

/**
 * This field and the rating below are shared by the defaults and the sample forms, so copy them
 * instead of changing them in place.
 */
const NAME = field("name", "name", "Name", true);
const RATING = {
  ...field("rating", "rating", "How would you rate this chat?", true),
  comment_label: "Thanks, we appreciate your rating.",
};

/** What a team has until it saves a form of its own. */
const DEFAULT_FIELDS: Partial<Record<StoredFormType, ChatFormField[]>> = {
  prechat: [NAME, field("email", "email", "Email", true)],
  postchat: [RATING],
  offline: [
    field(
      "notice",
      "header",
      "Our agents are not available right now. Please leave a message and we'll get back to you.",
    ),
    NAME,
    field("email", "email", "Email", true),
    field("subject", "subject", "Subject", true),
    field("message", "textarea", "Leave us a note.", true),
  ],
};

const DEFAULT_TEXTS: Phrases = {
  agents_not_available_continuous: "We're away right now. Leave a message and we'll get back to you.",
  email_prompt_first_time: "Leave your email, and we'll reply there.",
  email_prompt_confirmation: "Thanks! We'll reply to this address.",
  prefer_phone_call: "Would you rather get a call? Leave your number.",
  thanks_whats_your_name: "Thanks! What's your name?",
  all_set_message_received: "All set! We've received your message.",
  no_response_confirmation: "Thanks! We'll get back to you as soon as we can.",
};

/**
 * The General team's number is left out: its form comes from "form prechat", that of a team 3 from
 * "form prechat 3". Saving relies on the same type and team giving the same id.
 */
export const getFormId = (type: StoredFormType, teamId: number) =>
  idFrom(teamId === Team.General ? `form ${type}` : `form ${type} ${teamId}`);

/** A team has no no-response form until it saves one. */
export function findChatForm({ chatForms }: Workspace, type: StoredFormType, teamId: number): ChatForm | undefined {
  // Saved fields replace the defaults entirely. Even an empty list counts as saved, so a form that
  // was emptied doesn't fall back to them.
  const saved = chatForms.find((form) => form.type === type && form.teamId === teamId);
  const fields = saved?.fields ?? DEFAULT_FIELDS[type];
  // Default forms are reported as disabled until the team saves them as enabled. A type without
  // any fields to offer gives undefined. The result is built anew, which leaves out the stored
  // `teamId`.
  return fields && { id: getFormId(type, teamId), type, enabled: saved?.enabled ?? false, fields };
}

/**
 * The team's own phrases come second and win; a phrase it never changed keeps its default, also
 * after it has changed others.
 */
export const getWidgetTexts = ({ widgetTexts }: Workspace, teamId: number): Phrases => ({
  ...DEFAULT_TEXTS,
  ...widgetTexts.get(teamId),
});

/**
 * Unlike the defaults, these count as saved by the General team and are switched on.
 */
const published = (type: StoredFormType, fields: ChatFormField[]) => ({
  id: getFormId(type, Team.General),
  teamId: Team.General,
  type,
  enabled: true,
  fields,
});

/**
 * There is no offline form among them, so the General team gets the default one, disabled, until
 * it saves its own.
 */
const createForms = (): FormsData["chatForms"] => [
  published("prechat", [
    field("welcome", "header", "Welcome! Tell us who you are, and a **plant person** will be right with you."),
    NAME,
    field("email", "email", "E-mail"),
    { ...field("subject", "select", "What is it about?"), answers: choices(SUBJECTS) },
  ]),
  published("ask_for_email", [
    field("message", "header", "We've got our hands in the soil right now. Leave your email, and we'll write back."),
    field("email", "email", "Email", true),
  ]),
  published("postchat", [
    RATING,
    { ...field("solved", "radio", "Did we solve your case?", true), answers: choices(["Yes", "No"]) },
    { ...field("liked", "checkbox", "What did you like?"), answers: choices(["Speed", "Friendliness", "Expertise"]) },
    field("comment", "textarea", "Anything else?"),
  ]),
];

export const state: AreaState<FormsData> = {
  // The map is created per call, so that workspaces don't share their texts.
  createSample: ({ isNew }) => ({ chatForms: isNew ? [] : createForms(), widgetTexts: new Map() }),
};
