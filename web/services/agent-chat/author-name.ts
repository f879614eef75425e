import { agentQuery } from "@/services/configuration/agents.get";
import { botQuery } from "@/services/configuration/bots.get";

/** The name of the teammate or bot who wrote an event, when it is cached. */
export function getAuthorName(authorId: string | undefined): string | undefined {
  return authorId ? (agentQuery.read(authorId)?.name ?? botQuery.read(authorId)?.name) : undefined;
}
