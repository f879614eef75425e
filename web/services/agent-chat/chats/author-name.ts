import { agentQuery } from "../../configuration/agents/agents.get";
import { botQuery } from "../../configuration/agents/bots.get";

/** The name of the teammate or bot who wrote an event, when it is cached. */
export function getAuthorName(authorId: string | undefined): string | undefined {
  return authorId ? (agentQuery.read(authorId)?.name ?? botQuery.read(authorId)?.name) : undefined;
}
