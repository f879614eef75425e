/*
 * Reads and changes the forms queued in a chat's draft, which the inbox chats store keeps by draft
 * thread ID. Each change goes through `change`, which resolves that ID from the current state.
 */
import { newRequestId } from "@/foundation/async/request-id";
import type { DraftCustomForm } from "@/stores/inbox-chats/inbox-chats.types";
import { type InboxChatsStore, useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/**
 * One shared array, so that `select` returns the same reference while nothing is queued. A new
 * array each time would look like a change to subscribers.
 */
const NONE: DraftCustomForm[] = [];

/** The forms that go out with the chat's next message. */
export function usePendingForms(chatId: string, threadId: string) {
  const getDraftThreadId = (state: InboxChatsStore) => state.getDraftThreadId(chatId, threadId);
  const select = (state: InboxChatsStore) => state.draftCustomForms[getDraftThreadId(state)] ?? NONE;

  // Starts from the store's current state, not the rendered one, so successive calls build on each
  // other. An emptied list is cleared instead of stored.
  function change(update: (forms: DraftCustomForm[]) => DraftCustomForm[]): void {
    const state = useInboxChatsStore.getState();
    const forms = update(select(state));
    if (forms.length > 0) state.setDraftCustomForms(getDraftThreadId(state), forms);
    else state.clearDraftCustomForms(getDraftThreadId(state));
  }

  return {
    pendingForms: useInboxChatsStore(select),
    // Reads the store when called, without subscribing.
    isQueued: (id: string) => select(useInboxChatsStore.getState()).some((form) => form.ID === id),
    addPendingForm: ({ ID, name }: Pick<DraftCustomForm, "ID" | "name">) =>
      change((forms) =>
        forms.some((form) => form.ID === ID) ? forms : [...forms, { ID, name, requestId: newRequestId() }],
      ),
    removePendingForm: (id: string) => change((forms) => forms.filter((form) => form.ID !== id)),
  };
}
