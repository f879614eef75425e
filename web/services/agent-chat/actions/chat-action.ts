import type { ChatType } from "../chat.types";

export type ChatActionName = "archiveAndRemove" | "close" | "pickFromQueue" | "assignToMe" | "stopSupervising";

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
}
