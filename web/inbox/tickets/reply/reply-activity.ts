import { create } from "zustand";
import { withEntry } from "@/foundation/records/with-entry";

interface ReplyActivity {
  /** The number of running uploads and merges. */
  uploads: Record<string, number>;
}

/**
 * The requests in flight for each reply, by ticket ID. They go on when the agent opens another ticket, and must still
 * block sending when the agent comes back.
 */
export const useReplyActivity = create<ReplyActivity>(() => ({ uploads: {} }));

export function countUpload(replyKey: string, isStarting: boolean): void {
  useReplyActivity.setState(({ uploads }) => {
    const count = (uploads[replyKey] ?? 0) + (isStarting ? 1 : -1);
    return { uploads: withEntry(uploads, replyKey, count > 0 ? count : undefined) };
  });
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
