import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import type { Passage } from "../knowledge/passages";

/** Records what an AI agent's reply was based on, and returns the fields that link its event to that record. */
export function logReply({ aiResponses }: Workspace, threadId: string, passage: Passage | undefined, id = newId()) {
  aiResponses.set(id, { threadId, passage });
  // Like the knowledge that it quotes.
  const chats = { formatting: "commonmark" };
  return { custom_id: id, properties: { ai_agents: { sources_used: passage !== undefined }, chats } };
}
