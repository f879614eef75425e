/*
 * Shows the email prompt for one widget event and keeps the form draft of that event in step with
 * what is typed. EmailPromptRow derives the state from the store, listens to input and blur events
 * that bubble up from the fields, and hands the state to EmailPromptMessage. That component works
 * out the text to show and picks the conversational or the classic layout.
 */
import type { FocusEvent, FormEvent } from "react";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { discardFormDraft, getFormDraft, saveFormDraft } from "../../store/drafts";
import type { CustomerField, WidgetEvent } from "../../store/records.types";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { ClassicEmailPrompt } from "./ClassicEmailPrompt";
import { ConversationalEmailPrompt } from "./ConversationalEmailPrompt";
import { type EmailPromptState, emailPromptState } from "./email-prompt-state";

export function EmailPromptMessage({ thread, ...state }: EmailPromptState & { thread: string | null }) {
  const { email, emailConfirmed, alwaysShowInput, message, confirmation } = state;
  if (state.hidden) return null;
  // With a confirmed address and no permanent input the confirmation text replaces the question.
  // The message stands alone only when there is neither a confirmation nor an address.
  const props = {
    ...state,
    label: emailConfirmed && !alwaysShowInput ? confirmation : message,
    shouldRenderMessageOnly: Boolean(message) && !confirmation && !email,
  };
  return state.useConversationalExperience ? (
    <ConversationalEmailPrompt {...props} thread={thread} />
  ) : (
    <ClassicEmailPrompt {...props} />
  );
}

export function EmailPromptRow({ event }: { event: WidgetEvent }) {
  const store = useWidgetStore();
  const state = useWidgetSelector((store) => emailPromptState(store, event));
  const { email, phoneNumber, name } = state;
  // Typed text belongs to the old details, so the draft is dropped when one of them changes.
  useUpdateEffect(() => discardFormDraft(store, event.id), [email, phoneNumber, name]);

  // The prompt goes with a teammate's reply, but not while an answer is being typed.
  function keep({ target }: FormEvent) {
    if (!(target instanceof HTMLInputElement)) return;
    // Earlier answers are spread first, so typing a name keeps a typed email. An input without a
    // name, such as the calling code, adds no answer but still saves the draft.
    const answers = { ...getFormDraft(store, event.id)?.answers, ...(target.name && { [target.name]: target.value }) };
    saveFormDraft(store, event.id, { answers });
  }
  function release({ target }: FocusEvent) {
    if (!(target instanceof HTMLInputElement) || !target.name) return;
    // The editor of a known detail closes when it is left.
    const isKnown = !state.alwaysShowInput && Boolean(store.getSessionUser()[target.name as CustomerField]);
    // Leaving an empty field also discards the draft; text typed for a detail that is still
    // unknown stays.
    if (!getFormDraft(store, event.id)?.answers[target.name] || isKnown) discardFormDraft(store, event.id);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only follows what is typed into its fields.
    <div style={{ display: "contents" }} onInput={keep} onBlur={release}>
      <EmailPromptMessage {...state} thread={event.thread} />
    </div>
  );
}
