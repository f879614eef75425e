import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import type { KnowledgeEntry } from "./sample/knowledge";

/** Records what an AI agent's reply was based on, and returns the fields that link its event to that record. */
export function logReply(
  { aiResponses }: Workspace,
  threadId: string,
  source: KnowledgeEntry | undefined,
  id = newId(),
) {
  aiResponses.set(id, { threadId, source });
  return { custom_id: id, properties: { ai_agents: { sources_used: source !== undefined } } };
}
