import { isEqual, pickBy } from "es-toolkit";
import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
import type { ChatForm } from "@/services/configuration/forms/forms.types";
import { getCurrentGreeting, isFeatureEnabled } from "@/widget/store/conditions";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import { discardFormDraft, getFormDraft, isFillingIn } from "@/widget/store/drafts";
import { quintaroChatId } from "@/widget/store/ids";
import type { EventInput, WidgetFormField } from "@/widget/store/records.types";
import type { WidgetStore } from "@/widget/store/widget-store";
import type { WidgetSession } from "../widget-session.types";
import { toGreetingEvent } from "./drive-greetings";
import { fromChatFormField, toConfirmationField } from "./widget-forms";

const LOCAL_IDS = ["welcome", "prechat", "ticket", "postchat", "ask_for_email", "email_prompt"];

/** The answers of the offline form, which take its place. */
export const SENT_TICKET_ID = "sent-ticket";

type LocalEvent = Omit<EventInput, "author">;

function addLocalEvent(store: WidgetStore, { settings, chat }: WidgetSession, event: LocalEvent) {
  const author = settings.greeter?.id ?? SYSTEM_USER_ID;
  return store.addEvent(quintaroChatId, { ...event, author, seen: true, thread: chat?.threadId });
}

const createWelcome = (store: WidgetStore): LocalEvent => ({
  id: "welcome",
  type: "message",
  properties: { text: store.localize("welcome_to_chat"), welcomeMessage: true },
});

/** Shows again, after a reload, the greeting or welcome message above the chat that replied to it at `timestamp`. */
export function restoreOpening(store: WidgetStore, session: WidgetSession, timestamp: number): void {
  const { active, threadId, greeting } = session.chat ?? {};
  if (greeting) addLocalEvent(store, session, { ...toGreetingEvent(greeting, session), timestamp });
  else if (active && store.getApplicationState("welcomeMessageId") === threadId)
    addLocalEvent(store, session, { ...createWelcome(store), timestamp });
}

function toFormEvent(formType: string, form: ChatForm, { visitor }: WidgetSession): LocalEvent {
  const known: Record<string, string | undefined> = { name: visitor.name, email: visitor.email };
  const fields = form.fields
    .flatMap(fromChatFormField)
    .map((field) => ({ ...field, defaultValue: known[field.serverName ?? ""] }));
  return { id: formType, type: "form", properties: { formId: form.id, formType, fields } };
}

/** The form that is due after the chat, without the rating if the visitor has given it elsewhere. */
function findPostchatForm(store: WidgetStore, { chat }: WidgetSession): ChatForm | undefined {
  if (!chat?.dueForm || chat.active) return undefined;
  if (chat.rating?.score === undefined) return chat.dueForm;
  const answers = getFormDraft(store, "postchat")?.answers ?? {};
  const fields = chat.dueForm.fields.filter(({ type, id = "" }) => type !== "rating" || answers[id]);
  return fields.some(({ type }) => type !== "header") ? { ...chat.dueForm, fields } : undefined;
}

const asksForAddress = (form: ChatForm) => form.fields.some(({ type }) => type === "email");

/** In the widget, the prompt is the e-mail field's label and the confirmation an information field. */
function toNoResponseEvent(form: ChatForm, { settings }: WidgetSession): LocalEvent {
  const message = form.fields.find(({ type }) => type === "header")?.label;
  const fields: WidgetFormField[] = asksForAddress(form)
    ? [
        toConfirmationField(settings),
        { type: "email", name: "email", serverName: "email", label: message, required: true },
      ]
    : [{ type: "information", name: "message", label: message }];
  return { id: "ask_for_email", type: "form", properties: { formId: form.id, formType: "ask_for_email", fields } };
}

/** The response to a pre-chat form isn't there yet when the chat that it has started is. */
const isBegun = (store: WidgetStore, { chat }: WidgetSession, id: string): boolean =>
  isFillingIn(store, id) && !(chat?.active && getFormDraft(store, id)?.isSending);

/** The question for an address while nobody responds, if it is due. */
function findPrompt(session: WidgetSession): LocalEvent | undefined {
  const { chat, visitor } = session;
  if (!chat?.active) return undefined;
  const isAnswered = visitor.email && chat.dueForm && asksForAddress(chat.dueForm);
  if (chat.dueForm && !isAnswered) return toNoResponseEvent(chat.dueForm, session);
  return chat.assigneeId || chat.queue ? undefined : { id: "email_prompt", type: "email_prompt" };
}

/** For the start of a page. Forgets what the last page has sent, and answers to what is no longer asked. */
export function dropOldDrafts(store: WidgetStore, session: WidgetSession): void {
  const { settings, chat } = session;
  const isAbandoned = (id: string) => Date.now() - (getFormDraft(store, id)?.changedAt ?? 0) > MS_PER_HOUR;
  const promptId = findPrompt(session)?.id;
  const isObsolete = {
    prechat: !isBegun(store, session, "prechat") || ((chat?.active || !settings.isOnline) && isAbandoned("prechat")),
    ticket: (chat?.active || settings.isOnline || settings.isContinuous) && isAbandoned("ticket"),
    postchat: !findPostchatForm(store, session),
    ask_for_email: promptId !== "ask_for_email",
    email_prompt: promptId !== "email_prompt",
  };
  for (const id of Object.keys(pickBy(isObsolete, Boolean))) discardFormDraft(store, id);
}

/** The form that the visitor is filling in. On the next page it is still there, whatever is due by then. */
function findBegunForm(store: WidgetStore, session: WidgetSession): LocalEvent | undefined {
  const forms = {
    prechat: session.settings.prechatForm,
    ticket: session.settings.offlineForm,
    postchat: findPostchatForm(store, session),
  };
  for (const [id, form] of Object.entries(forms)) {
    const shown = store.getEvent(quintaroChatId, id);
    if (isBegun(store, session, id) && (shown || form)) return shown ?? (form && toFormEvent(id, form, session));
  }
  return undefined;
}

function listWanted(store: WidgetStore, session: WidgetSession, isPrechatRequested: boolean): LocalEvent[] {
  const { settings, chat } = session;
  const begun = findBegunForm(store, session);
  if (chat?.active) return [begun ?? [], findPrompt(session) ?? []].flat();
  if (begun) return [begun];
  const isUntouched = !chat && !getCurrentGreeting(store);
  if (settings.prechatForm && isFeatureEnabled(store, "preChatForm") && (isPrechatRequested || isUntouched)) {
    return [toFormEvent("prechat", settings.prechatForm, session)];
  }
  const postchatForm = findPostchatForm(store, session);
  if (postchatForm && store.getChat(quintaroChatId)?.properties.ended)
    return [toFormEvent("postchat", postchatForm, session)];
  if (!settings.isOnline && !settings.isContinuous) {
    const isSent = store.hasEvent(quintaroChatId, SENT_TICKET_ID);
    return settings.offlineForm && !isSent ? [toFormEvent("ticket", settings.offlineForm, session)] : [];
  }
  const isRestarting = chat && !store.getChat(quintaroChatId)?.properties.ended;
  // While nobody is online, the header already says so.
  if (!settings.isOnline || (!isUntouched && !isRestarting)) return [];
  return [createWelcome(store)];
}

/** Shows the forms and prompts that are due. They are the widget's own: the service only stores their answers. */
export function syncLocalEvents(store: WidgetStore, session: WidgetSession, isPrechatRequested: boolean): void {
  // Who starts again gives up the form about the last chat, which would stay in the new one's way.
  if (isPrechatRequested) discardFormDraft(store, "postchat");
  const wanted = listWanted(store, session, isPrechatRequested);
  const { active, threadId = null } = session.chat ?? {};
  for (const id of LOCAL_IDS) {
    // The welcome message stays above the chat that replies to it.
    if (id === "welcome" && active) {
      if (store.hasEvent(quintaroChatId, id) && store.getApplicationState("welcomeMessageId") !== threadId)
        store.setApplicationState({ welcomeMessageId: threadId });
      continue;
    }
    const shown = store.getEvent(quintaroChatId, id);
    const event = wanted.find((candidate) => candidate.id === id);
    // A form that is being filled in stays as it is, even if the business edits or no longer asks it.
    const isObsolete = !event || !isEqual(shown?.properties, event.properties ?? {});
    if (shown && isObsolete && !isBegun(store, session, id)) {
      store.removeEvent(quintaroChatId, id);
    }
    if (!event) continue;
    const added = addLocalEvent(store, session, event);
    if (added && id === "prechat") store.updateView("Chat/prechat", { fields: event.properties?.fields });
  }
}
