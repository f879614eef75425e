/*
 * Supplies the options of the archive's list filters in one shape, whether they come from a query,
 * the installed apps or a fixed list. `SOURCES` maps a filter key to the function that gets the
 * data and turns it into picker options. `useFilterOptions` calls the one for its key, fills in
 * the flags it leaves out and adds a lookup from an id to a name. The options of teammates, teams
 * and countries are also exported on their own.
 */
import { useQuery } from "@tanstack/react-query";
import { sortBy, uniq } from "es-toolkit";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useCachedEntities } from "@/foundation/query/hooks";
import { getRegions } from "@/foundation/regions/regions";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { installedApplicationsQuery } from "@/services/applications/applications.list-installed";
import { compareAppsByName, isChannelApp } from "@/services/applications/installed-apps";
import { useInstalledAppRecords } from "@/services/applications/use-installed-apps";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { useListGroups } from "@/services/configuration/groups/use-list-groups";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import { useArchiveRouteConfig } from "../archive-section";
import { type ListFilterKey, NO_TAG } from "../filters/archive-filters";
import { useAiAgentBots } from "../use-ai-agent-bots";

interface FilterOptions {
  options: PickerOption[];
  isLoading?: boolean;
  isError?: boolean;
}

interface Teammate {
  id: string;
  name: string;
  avatar?: string;
}

/**
 * `toSorted` returns a new array, so cached query data isn't reordered in place.
 */
const byName = <Item extends { name: string }>(items: readonly Item[]) =>
  items.toSorted((a, b) => a.name.localeCompare(b.name));

const toAvatar = ({ name, avatar }: Teammate): PickerOption["avatar"] => ({
  type: avatar ? "image" : "text",
  src: avatar,
  text: name,
});

/** Agents and bots, the current agent first. */
export function useTeammateOptions({ withoutAiAgents = false } = {}): FilterOptions {
  const queries = [agentsQuery.useQuery(), allBotsQuery.useQuery()] as const;
  const agents = useCachedEntities<Teammate>(queries[0].data, agentsKeys.get);
  const bots = useCachedEntities<Teammate>(queries[1].data, botsKeys.get);
  const aiAgents = useAiAgentBots().bots;
  const otherBots = withoutAiAgents ? bots.filter((bot) => !aiAgents.some(({ id }) => id === bot.id)) : bots;
  const me = getCurrentAgentEmail();
  // The sort key is 0 for the current agent and 1 for the others, and the sort is stable, so the
  // order by name survives behind the first entry: Ann, Bo and Cy become `Cy (You)`, Ann, Bo when
  // Cy is signed in. `includes` compares by reference, which works because sorting moves the same
  // objects.
  return {
    options: sortBy(byName([...agents, ...otherBots]), [({ id }) => Number(id !== me)]).map((teammate) => ({
      key: teammate.id,
      name: teammate.id === me ? `${teammate.name} (You)` : teammate.name,
      secondaryText: bots.includes(teammate) ? "Bot" : teammate.id,
      avatar: toAvatar(teammate),
    })),
    isLoading: queries.some((query) => query.isLoading),
    isError: queries.some((query) => query.isError),
  };
}

/**
 * In the AI agent section the AI agents are left out here; `useAiAgentOptions` lists them for
 * their own filter.
 */
const useAgentOptions = () => useTeammateOptions({ withoutAiAgents: useArchiveRouteConfig().isAiAgentSection });

function useAiAgentOptions(): FilterOptions {
  const { bots, isLoading, isError } = useAiAgentBots();
  const options = byName(bots).map((bot) => ({ key: bot.id, name: bot.name, avatar: toAvatar(bot) }));
  return { options, isLoading, isError };
}

function useTagOptions(): FilterOptions {
  const { data: tags = [], isLoading, isError } = chatTagsQuery.useQuery({});
  // A tag's name is also its key, so tags that share a name must become one option.
  const names = uniq(byName(tags).map(({ name }) => name));
  // `NO_TAG` is put in after sorting, so it stays on top, and it is offered even while the tags
  // are loading.
  const options = [{ key: NO_TAG, name: NO_TAG, withDivider: true }, ...names.map((name) => ({ key: name, name }))];
  return { options, isLoading, isError };
}

export function useTeamOptions(): FilterOptions {
  const teams = useListGroups();
  // Ids become text because option keys and filter values are strings; the request builder turns
  // them back into numbers. Missing teams count as loading.
  return { options: byName(teams ?? []).map(({ id, name }) => ({ key: String(id), name })), isLoading: !teams };
}

const CHANNEL_NAMES = [
  [ClientType.CHAT_WIDGET, "Chat Widget"],
  [ClientType.INSTAGRAM, "Instagram"],
  [ClientType.FACEBOOK_MESSENGER, "Messenger"],
  [ClientType.SMS, "SMS"],
  [ClientType.TELEGRAM, "Telegram"],
  [ClientType.TWILIO, "Twilio"],
  [ClientType.WHATSAPP, "WhatsApp"],
] as const;

function useChannelApplications(): FilterOptions {
  const { isLoading, isError } = useQuery(installedApplicationsQuery);
  const fixedNames = new Map(CHANNEL_NAMES.map(([type, name]) => [getClientId(type), name]));
  // The chat widget comes first and is added by hand; its empty name is replaced from
  // `fixedNames`. `filter` makes a new array, so the in-place `sort` after it doesn't touch the
  // hook's records.
  const channels = [
    { key: getClientId(ClientType.CHAT_WIDGET), name: "" },
    ...useInstalledAppRecords()
      .filter(isChannelApp)
      .sort(compareAppsByName)
      .map(({ authorization, name }) => ({ key: authorization?.clientId, name })),
  ];
  // An app without a client id is dropped, since that id is the option's key. A fixed name wins
  // over the app's own name.
  const options = channels.flatMap(({ key, name }) => (key ? { key, name: fixedNames.get(key) ?? name } : []));
  return { options, isLoading, isError };
}

export const getCountryOptions = (): FilterOptions => ({
  options: byName(getRegions()).map(({ code, name }) => ({ key: code, name })),
});

/**
 * The `Record` type demands a source for every list filter, so a new key doesn't compile without
 * one.
 */
const SOURCES: Record<ListFilterKey, () => FilterOptions> = {
  agent: useAgentOptions,
  aiAgent: useAiAgentOptions,
  tag: useTagOptions,
  group: useTeamOptions,
  channel: useChannelApplications,
  country: getCountryOptions,
};

/**
 * `hasOwn` ignores inherited names, so `constructor` isn't taken for a filter.
 */
export const isListFilter = (key: string): key is ListFilterKey => Object.hasOwn(SOURCES, key);

/** What a list filter offers; only that filter's data is fetched. The key must not change while mounted. */
export function useFilterOptions(key: ListFilterKey) {
  // Most sources are hooks, so another key on a later render would change the order of hook calls,
  // which React forbids.
  const { options, isLoading = false, isError = false } = SOURCES[key]();
  // An id without an option shows "…" during loading and then the id itself, so a value from an
  // old link still has a label.
  const getName = (id: string) => options.find((option) => option.key === id)?.name ?? (isLoading ? "…" : id);
  return { options, isLoading, isError, getName };
}
