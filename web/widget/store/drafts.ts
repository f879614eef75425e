/**
 * What the customer is in the middle of. The state of the chat decides what the widget offers next; this decides when.
 * Whatever would take a form, the message box or the focus away from them asks here first.
 */
import { omit } from "es-toolkit";
import type { FormDraft } from "./application.types";
import { quintaroChatId } from "./ids";
import type { WidgetEvent } from "./records.types";
import type { WidgetStore } from "./widget-store";

/** The draft of a form, by the id of its event or, on the home screen, by its name. */
export function getFormDraft(store: WidgetStore, formId: string): FormDraft | undefined {
  const drafts = store.getApplicationState("formDrafts");
  return Object.hasOwn(drafts, formId) ? drafts[formId] : undefined;
}

export function saveFormDraft(store: WidgetStore, formId: string, change: Partial<FormDraft>): void {
  const draft = { answers: {}, stepIndex: 0, ...getFormDraft(store, formId), ...change, changedAt: Date.now() };
  store.setApplicationState({ formDrafts: { ...store.getApplicationState("formDrafts"), [formId]: draft } });
}

/** Call it once the form is sent or given up. */
export function discardFormDraft(store: WidgetStore, formId: string): void {
  if (getFormDraft(store, formId))
    store.setApplicationState({ formDrafts: omit(store.getApplicationState("formDrafts"), [formId]) });
}

/** A form that somebody has begun to fill in stays until they have sent it or given it up. */
export const isFillingIn = (store: WidgetStore, formId: string): boolean => getFormDraft(store, formId) !== undefined;

/** The files in the upload drawer. Once sent, the driver replaces each with a message. */
export const getUploads = (store: WidgetStore, chatId: string): WidgetEvent[] =>
  store.getEvents(chatId).filter(({ type, own }) => type === "file" && own);

/** The message box stays while it holds something, and after the end of a chat also for a last word. */
export function isWritingMessage(store: WidgetStore, chatId: string): boolean {
  const { isPreview, messageDraft, isMessageBoxFocused } = store.getApplicationState();
  if (isPreview || chatId !== quintaroChatId) return false;
  if (messageDraft?.trim() || getUploads(store, chatId).some(({ properties }) => !properties.failed)) return true;
  return isMessageBoxFocused && Boolean(store.getChat(chatId)?.properties.ended);
}
