import type { ChatSummary, ChatType } from "../chat.types";

export type ChatActionName =
  | "transfer"
  | "takeOver"
  | "supervise"
  | "archiveAndRemove"
  | "close"
  | "resume"
  | "pickFromQueue"
  | "autoAssign"
  | "assignToMe"
  | "stopSupervising";

export type TransferTarget = { type: "agent"; ids: string[] } | { type: "group"; ids: number[] };

export type ResumableChat = Pick<ChatSummary, "id" | "access">;

export interface ChatActionInput {
  /** For `transfer`. */
  target?: TransferTarget;
  /** For `resume` of a chat that is in no list, such as one in the archive. */
  chat?: ResumableChat;
}

/** Why an action didn't run. Like every action failure it is returned, never thrown. */
export interface ChatActionError {
  reason: "chat-not-found" | "not-allowed";
  action: ChatActionName;
  chatId: string | null;
  chatType?: ChatType;
}

export interface ChatActionResult {
  /** Empty when the action succeeded. */
  error: ChatActionError | Error | null;
  /** The new thread, after `resume`. */
  thread_id?: string;
}
