/*
 * Looks up the closer among the bots or the chat authors, depending on the account type, and gives
 * an empty result when there is no account or no match.
 */
import { useChatAuthors } from "@/people/use-authors";
import { botQuery } from "@/services/configuration/agents/bots.get";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import type { GoalFigures } from "@/services/reports/goal-counters";

export interface Closer {
  avatarName?: string;
  avatarUrl?: string;
}

/** The name and picture of who closed the latest sale. */
export function useSaleCloser({ accountId, accountType }: Partial<GoalFigures["avatarInfo"]> = {}): Closer {
  const getAuthor = useChatAuthors();
  const isBot = accountType === "bot";
  // Stands before the early return because hooks must run in the same order on each render;
  // enabled limits the request to bots.
  allBotsQuery.useQuery({ enabled: isBot });
  if (!accountId) return {};
  const { name, avatar } = (isBot ? botQuery.read(accountId) : getAuthor(accountId)) ?? {};
  return { avatarName: name, avatarUrl: avatar ?? undefined };
}
