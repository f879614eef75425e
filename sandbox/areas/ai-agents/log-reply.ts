import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { UNKNOWN } from "./ai-answers";
import type { AiReply } from "./conversation";

/** Records what an AI agent's reply was based on, and returns the fields that link its event to that record. */
export function logReply(
  { aiResponses }: Workspace,
  threadId: string,
  { text, passage }: Pick<AiReply, "text" | "passage">,
  id = newId(),
) {
  aiResponses.set(id, { threadId, passage, isSmallTalk: !passage && !text.startsWith(UNKNOWN) });
  // Like the knowledge that it quotes.
  const chats = { formatting: "commonmark" };
  return { custom_id: id, properties: { ai_agents: { sources_used: passage !== undefined }, chats } };
}
