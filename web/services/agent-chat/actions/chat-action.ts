import type { ChatType } from "../chat.types";

export type ChatActionName = "archiveAndRemove" | "close" | "pickFromQueue" | "assignToMe" | "stopSupervising";

/** Why an action didn't run. It is given back and never thrown, like every failure of an action. */
export interface ChatActionError {
  reason: "chat-not-found" | "not-allowed";
  action: ChatActionName;
  chatId: string | null;
  chatType?: ChatType;
}

export interface ChatActionResult {
  /** Nothing when the action has succeeded. */
  error: ChatActionError | Error | null;
}
