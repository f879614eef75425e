import { create } from "zustand";
import { withEntry } from "@/stores/inbox-tickets/with-entry";
import type { TicketFromChatValues } from "./ticket-from-chat";

interface TicketFormDrafts {
  /** By thread. They last until the page is reloaded. */
  drafts: Record<string, Partial<TicketFromChatValues>>;
  /** The threads whose ticket is being created, so that a form that is opened again can't create a second one. */
  creating: Record<string, true>;
}

export const useTicketFormDrafts = create<TicketFormDrafts>(() => ({ drafts: {}, creating: {} }));

/** `undefined` clears the draft. */
export const setTicketFormDraft = (threadId: string, values: Partial<TicketFromChatValues> | undefined): void =>
  useTicketFormDrafts.setState(({ drafts }) => ({ drafts: withEntry(drafts, threadId, values) }));

export async function whileCreating(threadId: string, action: () => Promise<void>): Promise<void> {
  const set = (value: true | undefined) =>
    useTicketFormDrafts.setState(({ creating }) => ({ creating: withEntry(creating, threadId, value) }));
  set(true);
  await action().finally(() => set(undefined));
}
