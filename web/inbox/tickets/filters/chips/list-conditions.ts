/*
 * Describes, for each filter that is chosen from a list, how its part of the filters becomes
 * option keys and how chosen keys become filters again. Each entry of listConditions is a function
 * of the current filters, the setter and the loaded data, and returns a fresh ListCondition.
 * Option keys are strings, so entries for flags and numbers convert in both directions. Calling
 * apply passes the whole new choice, not the difference from the last one.
 */
import type { PickerOption } from "@/design-system/picker/picker.types";
import { buildAgentOptions } from "@/people/pickers/agent-options";
import {
  TicketPriority,
  TicketRateFilter,
  type TicketSource,
  type TicketStatus,
} from "@/services/fernholt/fernholt-api.types";
import { ASKING_AGENT, MY_TEAMS, type TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import {
  ticketPriorityLabels,
  ticketSourceLabels,
  ticketStatusLabels,
} from "@/services/fernholt/tickets/ticket-labels";
import { TicketFilterId } from "../ticket-filter-keys";
import { assignmentLabels, attachmentLabels, NOT_TAGGED_LABEL, rateFilterLabels } from "../ticket-filter-labels";
import type { TicketFilterData } from "../use-ticket-filter-data";
import type { SetFilter } from "../use-ticket-filters";
import { getLanguageOptions, groupTagsByTeam, toOptions } from "./chip-options";

/**
 * A key of the option list alone. It is written as hasTags: false and doesn't enter tagIDs.
 */
const UNTAGGED = "untagged";

interface ConditionInput {
  filters: TicketFilters;
  setFilter: SetFilter;
  data: TicketFilterData;
  /** The teams that the agent may filter by. */
  teamOptions: PickerOption[];
}

/** What a chip with a list of options shows and writes. */
export interface ListCondition {
  options: PickerOption[];
  /**
   * The chosen keys, in the same string form as the keys of the options.
   */
  keys: string[];
  /** An empty list removes the condition. */
  apply: (keys: string[]) => void;
  /** Without it the list has no search. */
  searchPlaceholder?: string;
  /** Can't be combined with other keys. */
  exclusiveKeys?: string[];
  /** Every record that a key can name. A key that is neither among them nor an option marks the chip as faulty. */
  records?: readonly { ID: string; name: string }[];
}

/**
 * A flag has three states: undefined gives no key, true gives ["true"] and false gives ["false"].
 * The labels must therefore be keyed by "true" and "false".
 */
const flagCondition =
  (key: "hasAssignee" | "hasAttachments", labels: Record<string, string>) =>
  ({ filters, setFilter }: ConditionInput): ListCondition => ({
    options: toOptions(labels),
    keys: filters[key] === undefined ? [] : [String(filters[key])],
    exclusiveKeys: Object.keys(labels),
    // The last key counts: ["true", "false"] writes false. An empty list writes undefined, since
    // false would be a condition of its own.
    apply: (keys) => setFilter(key, keys.length > 0 ? keys.at(-1) === "true" : undefined),
  });

/** While an exclusive key is chosen, the ordinary options are disabled. */
function disableBeside(exclusiveKeys: string[], keys: string[], options: PickerOption[]) {
  // Exclusive options and headers skip the disabling below, so an exclusive choice can always be
  // undone.
  const isExclusive = (key: string) => exclusiveKeys.includes(key);
  const disabled = keys.some(isExclusive);
  return {
    keys,
    exclusiveKeys,
    options: options.map((option) =>
      option.groupHeader || isExclusive(option.key) ? option : { ...option, disabled },
    ),
  };
}

const teammateCondition = ({ agents, currentAgentId }: TicketFilterData, ids: string[] = []) => ({
  options: buildAgentOptions(agents, currentAgentId),
  keys: ids.map((id) => (id === ASKING_AGENT ? (currentAgentId ?? id) : id)),
  records: agents,
});

/**
 * Using satisfies checks each entry but keeps the exact set of keys, from which ListFilterId is
 * derived.
 */
export const listConditions = {
  [TicketFilterId.Status]: ({ filters, setFilter }) => ({
    options: toOptions(ticketStatusLabels),
    keys: filters.status ?? [],
    apply: (keys) => setFilter("status", keys as TicketStatus[]),
  }),
  // Listed from the highest number to the lowest. The numbers become strings for the list and are
  // turned back in apply.
  [TicketFilterId.Priority]: ({ filters, setFilter }) => ({
    options: Object.values(TicketPriority)
      .toSorted((a, b) => b - a)
      .map((priority) => ({ key: String(priority), name: ticketPriorityLabels[priority] })),
    keys: filters.priority?.map(String) ?? [],
    apply: (keys) => setFilter("priority", keys.map(Number) as TicketPriority[]),
  }),
  // Chosen sources stay in the list even when they aren't available, so that they can be unchosen.
  // With a and b available and c chosen, all three are offered, in the order of the labels.
  [TicketFilterId.Source]: ({ filters: { detailedSource = [] }, setFilter, data }) => ({
    options: toOptions(ticketSourceLabels).filter(({ key }) =>
      [...data.availableSources, ...detailedSource].includes(key as TicketSource),
    ),
    keys: detailedSource,
    apply: (keys) => setFilter("detailedSource", keys as TicketSource[]),
  }),
  // Rated and NotRated each stand alone, which matches parseRate: it reduces a list containing
  // either of them to that one.
  [TicketFilterId.Rating]: ({ filters, setFilter }) => ({
    ...disableBeside(
      [TicketRateFilter.Rated, TicketRateFilter.NotRated],
      filters.rate ?? [],
      toOptions(rateFilterLabels),
    ),
    apply: (keys) => setFilter("rate", keys as TicketRateFilter[]),
  }),
  [TicketFilterId.Language]: ({ filters, setFilter, data }) => ({
    options: getLanguageOptions(data.availableLanguages, data.detectedLanguages),
    keys: filters.language ?? [],
    searchPlaceholder: "Search languages",
    apply: (keys) => setFilter("language", keys),
  }),
  [TicketFilterId.Followers]: ({ filters, setFilter, data }) => ({
    ...teammateCondition(data, filters.follower),
    searchPlaceholder: "Search followers",
    apply: (keys) => setFilter("follower", keys),
  }),
  [TicketFilterId.Teammate]: ({ filters, setFilter, data }) => ({
    ...teammateCondition(data, filters.assignment?.agent?.ID),
    searchPlaceholder: "Search teammates",
    // Teammate and team share the assignment filter, so the third argument names the part that
    // this chip writes.
    apply: (keys) => setFilter("assignment", { agent: { ID: keys } }, "agent"),
  }),
  // The stored ID is either MY_TEAMS or a list. Wrapping and flattening gives a list in each case:
  // MY_TEAMS becomes [MY_TEAMS], [a, b] stays as it is and a missing one becomes [].
  [TicketFilterId.Team]: ({ filters, setFilter, data, teamOptions }) => ({
    options: teamOptions,
    keys: [filters.assignment?.team?.ID ?? []].flat(),
    records: data.teams,
    exclusiveKeys: [MY_TEAMS],
    searchPlaceholder: "Search teams",
    // MY_TEAMS wins over any named team beside it and is written as a bare string, the form that
    // parseAssignment compares with.
    apply: (keys) => setFilter("assignment", { team: { ID: keys.includes(MY_TEAMS) ? MY_TEAMS : keys } }, "team"),
  }),
  // Offers the tags without a team and those of the agent's teams, and none until those teams are
  // known. The records hold all tags, so a chosen tag of another team still has a name.
  [TicketFilterId.Tag]: ({ filters, setFilter, data: { tags, teams, currentAgentTeamIds } }) => ({
    ...disableBeside([UNTAGGED], filters.hasTags === false ? [UNTAGGED] : (filters.tagIDs ?? []), [
      { key: UNTAGGED, name: NOT_TAGGED_LABEL },
      ...groupTagsByTeam(
        tags.filter(({ teamID }) => currentAgentTeamIds && (!teamID || currentAgentTeamIds.includes(teamID))),
        teams,
      ),
    ]),
    records: tags,
    searchPlaceholder: "Search tags",
    // Writes one of the two filters and not both: hasTags: false and tagIDs contradict each other,
    // and parseTicketFilters drops tagIDs in that case.
    apply: (keys) => (keys.includes(UNTAGGED) ? setFilter("hasTags", false) : setFilter("tagIDs", keys)),
  }),
  [TicketFilterId.Assignment]: flagCondition("hasAssignee", assignmentLabels),
  [TicketFilterId.Attachments]: flagCondition("hasAttachments", attachmentLabels),
} satisfies Partial<Record<TicketFilterId, (input: ConditionInput) => ListCondition>>;

export type ListFilterId = keyof typeof listConditions;
