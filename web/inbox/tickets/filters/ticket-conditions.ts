/*
 * Describes the ticket conditions in one table: a look for each and, except for dates, functions
 * that turn parsed filters into keys and keys into names. List conditions also build their options
 * and write chosen keys back through `setFilter`. The set conditions and a view's summary are both
 * derived from this table, with dates read through `getDateCondition` instead. Keys are strings
 * even where a filter holds numbers or booleans, so that they can be compared with option keys.
 */
import { partition } from "es-toolkit";
import { NOT_DETECTED } from "@/conversation/ticket-labels/ticket-options";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { IconComponent } from "@/icons/icon-component";
import { Attachment } from "@/icons/lib/Attachment";
import { Calendar } from "@/icons/lib/Calendar";
import { Channels } from "@/icons/lib/Channels";
import { Contact } from "@/icons/lib/Contact";
import { EmailAt } from "@/icons/lib/EmailAt";
import { Gauge } from "@/icons/lib/Gauge";
import { Language } from "@/icons/lib/Language";
import { Messages } from "@/icons/lib/Messages";
import { People } from "@/icons/lib/People";
import { Person } from "@/icons/lib/Person";
import { ProgressCheck } from "@/icons/lib/ProgressCheck";
import { Tag } from "@/icons/lib/Tag";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Time } from "@/icons/lib/Time";
import { UserAssign } from "@/icons/lib/UserAssign";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { Warning } from "@/icons/lib/Warning";
import { buildAgentOptions } from "@/people/pickers/agent-options";
import { TicketPriority, TicketRateFilter } from "@/services/fernholt/fernholt-api.types";
import { ASKING_AGENT, MY_TEAMS, type TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import {
  ticketPriorityLabels,
  ticketSourceLabels,
  ticketStatusLabels,
} from "@/services/fernholt/tickets/ticket-labels";
import { getLanguageOptions, groupTagsByTeam, toOptions } from "./chips/chip-options";
import { describeDateCondition } from "./date-condition";
import { filterParsers, parseTicketFilters, type ViewFilterKey } from "./parse-ticket-filters";
import {
  type DateFilterId,
  getDateCondition,
  isDateFilter,
  isEmptyFilterValue,
  type LinkFilterId,
  TicketFilterId,
} from "./ticket-filter-keys";
import type { TicketFilterData } from "./use-ticket-filter-data";
import type { SetFilter } from "./write-ticket-filters";

type Named = readonly { ID: string; name: string }[];

/** Conditions whose chip opens a list of options. */
export type ListFilterId = Exclude<TicketFilterId, DateFilterId | LinkFilterId>;

interface Look {
  name: string;
  icon: IconComponent;
}

interface Condition extends Look {
  /** What the filters choose. Without a key the condition isn't set. */
  getKeys: (filters: TicketFilters) => string[];
  /** A key's name in a view's summary, which leaves out what has none. */
  getName: (
    key: string,
    records: Pick<TicketFilterData, "availableLanguages"> & Record<NamedRecords, Named>,
  ) => string | undefined;
}

/**
 * `buildAppliedFilterSummary` passes its records to `getName` under these names, so the two must
 * stay in step.
 */
type NamedRecords = "tags" | "agents" | "teams";

/**
 * `getKeys` and `apply` have to mirror each other, since the choice is kept only in the filters
 * and read back from there.
 */
export interface ListCondition extends Condition {
  /** `teamOptions` are the teams that the agent may filter by. */
  getOptions: (data: TicketFilterData & { teamOptions: PickerOption[] }, keys: string[]) => PickerOption[];
  /** No keys remove the condition. */
  apply: (setFilter: SetFilter, keys: string[]) => void;
  /** Without it the list has no search. */
  searchPlaceholder?: string;
  /** Can't be combined with other keys. */
  exclusiveKeys?: string[];
  /** Whether the other options are disabled while an exclusive key is chosen. */
  disablesOthers?: boolean;
  /** What the keys name. A key that is neither among these records nor an option marks the chip as faulty. */
  records?: NamedRecords;
}

/**
 * Gives undefined for an ID without a record. Followers and tags then fall back to the ID, while
 * teams and teammates drop out of the summary.
 */
const findName = (records: Named, id: string) => records.find(({ ID }) => ID === id)?.name;

/** A choice among fixed values. */
const choiceOf = (key: ViewFilterKey, options: PickerOption[]) => ({
  // Single values and lists both become a list of texts. `??` replaces only null and undefined, so
  // `hasAssignee: false` still gives `["false"]`, and priorities 20 and -10 give `["20", "-10"]`.
  getKeys: (filters: TicketFilters) => [filters[key] ?? []].flat().map(String),
  getName: (chosen: string) => options.find((option) => option.key === chosen)?.name,
  getOptions: () => options,
  // Joins the keys as in a URL parameter, such as `20,-10`, so that the parser of this filter
  // turns the texts back into the filter's own type.
  apply: (setFilter: SetFilter, keys: string[]) => setFilter(key, filterParsers[key](keys.join(","))),
});

const textOf = (key: "requester.email" | "customerID") => ({
  // An absent filter gives no keys, and a single text becomes a list of one.
  getKeys: (filters: TicketFilters) => [filters[key] ?? []].flat(),
  getName: (text: string) => text,
});

const getTeammateOptions = ({ agents, currentAgentId }: TicketFilterData) => buildAgentOptions(agents, currentAgentId);

/**
 * Stands among the tag options for `hasTags: false`. `apply` translates it, so it isn't stored as
 * a tag ID.
 */
const UNTAGGED = { key: "untagged", name: "Not tagged" };

/** Everything about a condition but its parameters in the URL, which `parse-ticket-filters.ts` reads. */
export const ticketConditions: Record<DateFilterId, Look> &
  Record<LinkFilterId, Condition> &
  Record<ListFilterId, ListCondition> = {
  // It is a view of its own.
  [TicketFilterId.Undelivered]: { name: "Undelivered", icon: Warning, getKeys: () => [], getName: () => undefined },
  [TicketFilterId.Assignment]: {
    name: "Assignment",
    icon: UserAssign,
    ...choiceOf("hasAssignee", toOptions({ true: "Assigned", false: "Unassigned" })),
    exclusiveKeys: ["true", "false"],
  },
  [TicketFilterId.Attachments]: {
    name: "Attachments",
    icon: Attachment,
    ...choiceOf("hasAttachments", toOptions({ true: "Has attachments", false: "Has no attachments" })),
    exclusiveKeys: ["true", "false"],
  },
  [TicketFilterId.CreationDate]: { name: "Creation date", icon: Calendar },
  [TicketFilterId.Followers]: {
    name: "Followers",
    icon: VisibilityOn,
    getKeys: ({ follower = [] }) => follower,
    // An ID may belong to an agent or a team. If neither has a record for it, the ID itself is
    // shown, so the follower isn't lost from the summary.
    getName: (id, { agents, teams }) => findName(agents, id) ?? findName(teams, id) ?? id,
    getOptions: getTeammateOptions,
    apply: (setFilter, keys) => setFilter("follower", keys),
    searchPlaceholder: "Search followers",
    records: "agents",
  },
  [TicketFilterId.Language]: {
    name: "Language",
    icon: Language,
    getKeys: ({ language = [] }) => language,
    // A known `de` reads `German (DE)`, and a code without a name reads `xx (XX)`.
    getName: (code, { availableLanguages }) =>
      code === NOT_DETECTED.key ? NOT_DETECTED.name : `${availableLanguages[code] ?? code} (${code.toUpperCase()})`,
    getOptions: (data) => getLanguageOptions(data.availableLanguages, data.detectedLanguages),
    apply: (setFilter, keys) => setFilter("language", keys),
    searchPlaceholder: "Search languages",
  },
  [TicketFilterId.LastActivity]: { name: "Last activity", icon: Time },
  [TicketFilterId.LastMessage]: { name: "Last message", icon: Messages },
  [TicketFilterId.Priority]: {
    name: "Priority",
    icon: Gauge,
    ...choiceOf(
      "priority",
      Object.values(TicketPriority).map((priority) => ({ key: `${priority}`, name: ticketPriorityLabels[priority] })),
    ),
  },
  [TicketFilterId.Rating]: {
    name: "Rating",
    icon: ThumbUp,
    ...choiceOf("rate", [
      { key: TicketRateFilter.Rated, name: "Rated" },
      { key: TicketRateFilter.NotRated, name: "Not rated" },
      { key: TicketRateFilter.RatedGood, name: "Rated good" },
      { key: TicketRateFilter.RatedNeutral, name: "Rated neutral" },
      { key: TicketRateFilter.RatedBad, name: "Rated bad" },
    ]),
    exclusiveKeys: [TicketRateFilter.Rated, TicketRateFilter.NotRated],
    disablesOthers: true,
  },
  [TicketFilterId.RequesterEmail]: { name: "Requester email", icon: EmailAt, ...textOf("requester.email") },
  [TicketFilterId.CustomerId]: { name: "Customer", icon: Contact, ...textOf("customerID") },
  [TicketFilterId.Source]: {
    name: "Source",
    icon: Channels,
    ...choiceOf("detailedSource", toOptions(ticketSourceLabels)),
    // Replaces the `getOptions` of `choiceOf`, so it has to come after the spread. Chosen sources
    // are added to the available ones, so a source set by a link keeps its option even if it isn't
    // available.
    getOptions: ({ availableSources }, keys) =>
      toOptions(ticketSourceLabels).filter(({ key }) => [...availableSources, ...keys].includes(key)),
  },
  [TicketFilterId.Status]: {
    name: "Status",
    icon: ProgressCheck,
    ...choiceOf("status", toOptions(ticketStatusLabels)),
  },
  [TicketFilterId.Tag]: {
    name: "Tag",
    icon: Tag,
    // Tag IDs win over `hasTags: false`. The untagged key is returned only when no IDs are set, so
    // `hasTags: false` with `tagIDs: ["a"]` gives `["a"]`.
    getKeys: ({ hasTags, tagIDs = [] }) => (tagIDs.length === 0 && hasTags === false ? [UNTAGGED.key] : tagIDs),
    getName: (id, { tags }) => (id === UNTAGGED.key ? UNTAGGED.name : (findName(tags, id) ?? id)),
    getOptions({ tags, teams, currentAgentTeamIds }, keys) {
      // Tags without a team count as the agent's own. While the agent's teams aren't known, all
      // tags land in `others`, and just the chosen ones are offered.
      const [own, others] = partition(tags, ({ teamID }) =>
        Boolean(currentAgentTeamIds && (!teamID || currentAgentTeamIds.includes(teamID))),
      );
      // A tag of another team is listed only while it is chosen, so that an applied condition
      // keeps its option.
      return [UNTAGGED, ...groupTagsByTeam([...own, ...others.filter(({ ID }) => keys.includes(ID))], teams)];
    },
    // The untagged key takes precedence over tag IDs chosen with it. Setting `hasTags` or `tagIDs`
    // removes the other from the URL, so neither branch has to clear it.
    apply: (setFilter, keys) => (keys.includes(UNTAGGED.key) ? setFilter("hasTags", false) : setFilter("tagIDs", keys)),
    searchPlaceholder: "Search tags",
    exclusiveKeys: [UNTAGGED.key],
    disablesOthers: true,
    records: "tags",
  },
  [TicketFilterId.Teammate]: {
    name: "Teammate",
    icon: Person,
    getKeys: ({ assignment }) => assignment?.agent?.ID ?? [],
    getName: (id, { agents }) => (id === ASKING_AGENT ? "Me" : findName(agents, id)),
    getOptions: getTeammateOptions,
    // The last argument names the part of `assignment` to change. The chosen team shares that
    // filter and is kept.
    apply: (setFilter, keys) => setFilter("assignment", { agent: { ID: keys } }, "agent"),
    searchPlaceholder: "Search teammates",
    records: "agents",
  },
  [TicketFilterId.Team]: {
    name: "Team",
    icon: People,
    // The ID is either the single text `MY_TEAMS` or a list, and flattening gives a list for both.
    getKeys: ({ assignment }) => [assignment?.team?.ID ?? []].flat(),
    getName: (id, { teams }) => (id === MY_TEAMS ? "My Teams" : findName(teams, id)),
    getOptions: ({ teamOptions }) => teamOptions,
    // `MY_TEAMS` is stored as a bare text and displaces team IDs chosen with it. Other keys are
    // stored as a list.
    apply: (setFilter, keys) =>
      setFilter("assignment", { team: { ID: keys.includes(MY_TEAMS) ? MY_TEAMS : keys } }, "team"),
    searchPlaceholder: "Search teams",
    exclusiveKeys: [MY_TEAMS],
    records: "teams",
  },
};

/** The conditions that the filters set. */
export const getSetConditions = (filters: TicketFilters): TicketFilterId[] =>
  (Object.keys(ticketConditions) as TicketFilterId[]).filter(
    (id) =>
      !isEmptyFilterValue(isDateFilter(id) ? getDateCondition(filters, id) : ticketConditions[id].getKeys(filters)),
  );

/**
 * Reads the URL alone, so conditions from a view's defaults aren't included. The IDs follow the
 * order of `ticketConditions`, not that of the chips: assignment comes before status.
 */
export const getSelectedTicketFilters = (params: URLSearchParams): TicketFilterId[] =>
  getSetConditions(parseTicketFilters(params));

/** One entry for each condition that the filters set, in the order of the chips. */
export function buildAppliedFilterSummary(
  filters: TicketFilters,
  availableLanguages: Record<string, string>,
  tags: Named,
  agents: Named,
  teams: Named,
): { filter: TicketFilterId; values: string[] }[] {
  const records = { availableLanguages, tags, agents, teams };
  // A date condition has at most one text, the others one for each key. Undefined marks what can't
  // be named and is removed below.
  const getTexts = (id: TicketFilterId) =>
    isDateFilter(id)
      ? [describeDateCondition(id, getDateCondition(filters, id))?.value]
      : ticketConditions[id].getKeys(filters).map((key) => ticketConditions[id].getName(key, records));
  // Goes through `TicketFilterId` rather than `ticketConditions` to get the order of the chips. A
  // condition whose keys all lack a name leaves no entry: a teammate without a record is omitted
  // altogether.
  return Object.values(TicketFilterId)
    .map((filter) => ({ filter, values: getTexts(filter).filter((text) => text !== undefined) }))
    .filter(({ values }) => values.length > 0);
}
