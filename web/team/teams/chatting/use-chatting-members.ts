/*
 * Joins agents, bots and accounts into one list of chatting team members, and derives from it who
 * is in a team and who can still be added. A team is a `Priorities` record whose keys are member
 * ids, so membership is a key lookup that ignores the value. `useAddToTeamOptions` offers the
 * complement of what `getMembersOf` selects, and hands back a function that turns picked ids into
 * such a record.
 */
import { usePrefetchQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import { pinCurrentUserAndSort } from "@/people/pickers/pin-current-user-and-sort";
import type { AccountRole } from "@/services/accounts/account-roles";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account } from "@/services/accounts/accounts.types";
import { useCurrentAgentEmail } from "@/services/accounts/use-current-agent";
import { useAiAgentBotIds } from "@/services/ai-agents/agents/use-ai-agent-bot-ids";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { isHiddenBot } from "@/services/configuration/agents/is-hidden-bot";
import {
  type BotAgent,
  type ConfigurationAgent,
  GroupAgentPriority,
} from "@/services/configuration/configuration.types";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { sortByName, type TeamMember, toMemberOption } from "../team-member";

export interface ChattingTeamMember extends TeamMember {
  isBot: boolean;
  /**
   * Comes from the agent's `role`, not from the account, and stays unset for bots.
   */
  accountRole?: AccountRole;
}

export type Priorities = Record<string, GroupAgentPriority>;

export const isAiAgent = ({ botLabel }: TeamMember) => botLabel === "AI Agent";

/** Everybody who can be in a chatting team, without hidden bots: teammates by name, then bots. It suspends. */
export function useChattingMembers(): ChattingTeamMember[] {
  // Side by side, before the first of them suspends. Every caller goes on to read the teams.
  usePrefetchQuery(groupsQuery.options);
  usePrefetchQuery(allBotsQuery.options);
  usePrefetchQuery(accountsQuery.options);
  const aiAgentBotIds = useAiAgentBotIds();
  const agents = useCachedEntities<ConfigurationAgent>(agentsQuery.useSuspenseQuery().data, agentsKeys.get);
  const bots = useCachedEntities<BotAgent>(allBotsQuery.useSuspenseQuery().data, botsKeys.get);
  const accounts = useCachedEntities<Account>(accountsQuery.useSuspenseQuery().data, accountsKeys.get);
  return useMemo(() => {
    // An agent without an account still becomes a member, with its own name or id as the name and
    // its id as the email. An empty account name falls through to the agent's as well, because of
    // `||`.
    const accountsById = new Map(accounts.map((account) => [account.account_id, account]));
    const teammates = agents.map((agent): ChattingTeamMember => {
      const account = accountsById.get(agent.account_id);
      return {
        id: agent.id,
        accountId: agent.account_id,
        name: account?.name || agent.name || agent.id,
        email: account?.email ?? agent.id,
        avatar: account?.properties?.avatar_url || agent.avatar,
        accountRole: agent.role,
        isBot: false,
      };
    });
    // Bots keep the order of the loaded list and carry no email. `isAiAgent` compares this label,
    // so the two strings have to stay the same.
    const shownBots = bots
      .filter((bot) => !isHiddenBot(bot))
      .map(
        ({ id, name, avatar }): ChattingTeamMember => ({
          id,
          name,
          avatar,
          isBot: true,
          botLabel: aiAgentBotIds.includes(id) ? "AI Agent" : "Mirrowe",
        }),
      );
    return [...sortByName(teammates), ...shownBots];
  }, [agents, bots, accounts, aiAgentBotIds]);
}

/**
 * Keeps the order of `everybody`. An id that matches nobody there, such as a hidden bot's, gives
 * no member, so the result can be shorter than the record.
 */
export const getMembersOf = (everybody: ChattingTeamMember[], priorities: Priorities = {}) =>
  everybody.filter(({ id }) => Object.hasOwn(priorities, id));

/** Who can be added to a team with these members, as picker options. */
export function useAddToTeamOptions(priorities: Priorities = {}) {
  const currentEmail = useCurrentAgentEmail();
  const candidates = useChattingMembers().filter(({ id }) => !Object.hasOwn(priorities, id));
  const bots = candidates.filter(({ isBot }) => isBot);
  // Both headers are present even when nobody is left below them, so the length of the list
  // doesn't tell whether somebody can be added.
  const options: PickerOption[] = [
    { key: "teammates", name: "Teammates", groupHeader: true },
    ...pinCurrentUserAndSort(candidates.filter(({ isBot }) => !isBot).map(toMemberOption), currentEmail),
    { key: "ai-agents", name: "AI Agents", groupHeader: true },
    ...bots.map(toMemberOption),
  ];
  // With a bot "b1" and a teammate "t1" among the candidates, picking both gives `{ b1: First, t1:
  // Normal }`. An id that isn't found among the bots counts as a teammate.
  const getPriority = (id: string) =>
    bots.some((bot) => bot.id === id) ? GroupAgentPriority.First : GroupAgentPriority.Normal;
  return {
    options,
    // The existing priorities are spread last, so a member who is already in the team keeps the
    // old one even if the id is passed again.
    createNewAgentPriorities: (ids: string[]): Priorities => ({
      ...Object.fromEntries(ids.map((id) => [id, getPriority(id)])),
      ...priorities,
    }),
  };
}
