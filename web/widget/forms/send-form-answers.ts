import { discardFormDraft, getFormDraft, saveFormDraft } from "../store/drafts";
import type { FormAnswers } from "../store/records.types";
import type { WidgetStore } from "../store/widget-store";

/** Sends the answers to a form event. The driver may remove the form before the promise resolves. */
export async function sendFormAnswers(
  store: WidgetStore,
  chatId: string,
  eventId: string,
  answers: FormAnswers,
): Promise<void> {
  if (store.getApplicationState("isPreview")) return;
  const markAsSending = (isSending: boolean) =>
    getFormDraft(store, eventId) && saveFormDraft(store, eventId, { isSending });
  markAsSending(true);
  try {
    await store.requestUpdateEvent(chatId, eventId, { properties: { answers } });
  } catch (error) {
    markAsSending(false);
    throw error;
  }
  discardFormDraft(store, eventId);
}
