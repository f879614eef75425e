import { create } from "zustand";
import { withEntry } from "@/foundation/records/with-entry";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

interface ReplyActivity {
  /** The number of running uploads and merges. */
  uploads: Record<string, number>;
}

/**
 * The requests in flight for each reply, by ticket ID. They go on when the agent opens another ticket, and must still
 * block sending when the agent comes back.
 */
export const useReplyActivity = create<ReplyActivity>(() => ({ uploads: {} }));

/** The tickets whose drafts are shown. */
export const shownDrafts = new Set<string>();

/** Whoever comes back to an empty box answers the customer, but a file that is still on its way belongs to its note. */
export function forgetModeOnceLeft(ticketID: string): void {
  if (shownDrafts.has(ticketID) || ticketID in useReplyActivity.getState().uploads) return;
  useInboxTicketsStore.getState().clearEmptyBoxMode(ticketID);
}

export function countUpload(replyKey: string, isStarting: boolean): void {
  useReplyActivity.setState(({ uploads }) => {
    const count = (uploads[replyKey] ?? 0) + (isStarting ? 1 : -1);
    return { uploads: withEntry(uploads, replyKey, count > 0 ? count : undefined) };
  });
  forgetModeOnceLeft(replyKey);
}

/** Blocks sending until the work has ended. */
export async function asUpload<Result>(replyKey: string, work: () => Promise<Result>): Promise<Result> {
  countUpload(replyKey, true);
  try {
    return await work();
  } finally {
    countUpload(replyKey, false);
  }
}
