/*
 * Turns the archive's filters into the `filters` object of a search request.
 * `buildArchiveRequestFilters` gathers the parts from smaller builders for the period, the agents,
 * the chat properties and the sales. The section has a say as well: its forced AI resolution and
 * sale status win over the chosen ones, and it can limit the search to bots. The builders look at
 * values and not at `isSelected`, so a value counts even on an entry that isn't selected.
 */
import { uniq } from "es-toolkit";
import type { ListArchivesRequest } from "@/services/agent-chat/chat.types";
import type { ArchiveSection } from "../archive-section";
import { computeArchiveDateRange } from "./archive-date-range";
import {
  AiResolutionStatus,
  type ArchiveFilterEntry,
  type ArchiveFilters,
  type ArchiveFilterValues,
  FilterOperator,
  NO_TAG,
  SaleStatus,
} from "./archive-filters";

type ListEntry = Pick<ArchiveFilterEntry<string[]>, "value" | "filterOperator">;

/** Without `includesValues` it asks only whether the chat has any value at all. */
export function toArchiveApiFilter({ value, filterOperator }: ListEntry, includesValues = true) {
  // Null and an empty list both mean that there is no filter.
  if (!value?.length) return undefined;
  // Choosing `NO_TAG` gives `{ exists: false }`, and excluding it gives `{ exists: true }`.
  if (!includesValues) return { exists: filterOperator === FilterOperator.Exclude };
  if (filterOperator === FilterOperator.Exclude) return { exclude_values: value };
  // Only `And` adds the flag; `Or`, `Is` and a missing operator send the plain values.
  return filterOperator === FilterOperator.And ? { values: value, require_every_value: true } : { values: value };
}

interface AgentsFilterOptions extends Partial<Pick<ArchiveSection, "isAiAgentSection" | "useAgentTypeFilter">> {
  agentFilter: ListEntry;
  aiAgentFilter: ListEntry;
  aiResolutionStatus?: ArchiveFilterValues["aiResolutionStatus"] | null;
  aiAgentIds?: readonly string[];
}

/** Whether the list is about AI agents' chats without naming an agent, so that all of their ids are sent. */
export const impliesAiAgents = (options: AgentsFilterOptions): boolean =>
  !options.useAgentTypeFilter &&
  !options.aiAgentFilter.value?.length &&
  (options.isAiAgentSection || options.aiResolutionStatus === AiResolutionStatus.SHOW_ALL);

export function buildArchiveAgentsFilter(options: AgentsFilterOptions) {
  const { agentFilter, aiAgentFilter, aiAgentIds = [] } = options;
  // The full list of ids is used only if no AI agent is named; otherwise the named ones are sent.
  const botIds = impliesAiAgents(options) ? aiAgentIds : (aiAgentFilter.value ?? []);
  // Agents and AI agents share one request field, so `ann` and `fern` become one list, and `uniq`
  // drops an id that was chosen in both filters. Once the list holds a bot id it is joined with
  // `Or`; the agent filter's own operator counts only without one.
  return toArchiveApiFilter({
    value: uniq([...(agentFilter.value ?? []), ...botIds]),
    filterOperator: botIds.length > 0 ? FilterOperator.Or : agentFilter.filterOperator,
  });
}

const COMMENTED = { comment: { exists: true } };
/**
 * A good rating has the score 1 and a bad one 0.
 */
const [GOOD, BAD] = [{ score: { values: [1] } }, { score: { values: [0] } }];

const RATING_PROPERTIES: Record<ArchiveFilterValues["rating"], object> = {
  rated: { score: { exists: true } },
  rated_good: GOOD,
  rated_good_commented: { ...GOOD, ...COMMENTED },
  rated_bad: BAD,
  rated_bad_commented: { ...BAD, ...COMMENTED },
  not_rated: { score: { exists: false } },
};

function buildProperties(
  { channel, rating, replyStatus, aiResolutionStatus }: ArchiveFilters,
  section: ArchiveSection,
) {
  // The forced status is read first, so a link with `unresolved` still gives resolved chats in a
  // section that forces `resolved`.
  const resolution = section.forcedFilters.aiResolutionStatus ?? aiResolutionStatus.value;
  // `SHOW_ALL` sets no condition on the resolution; it takes effect through `impliesAiAgents`.
  const asksResolution = resolution !== null && resolution !== AiResolutionStatus.SHOW_ALL;
  // Spreading null or false adds nothing, so unset filters leave no key behind. The reply status
  // "0" is a non-empty string and therefore truthy: it asks for `unreplied` true, and "1" for
  // false.
  return {
    ...(channel.value && { source: { client_id: toArchiveApiFilter(channel) } }),
    ...(rating.value && { rating: RATING_PROPERTIES[rating.value] }),
    ...(replyStatus.value && { routing: { unreplied: { values: [replyStatus.value === "0"] } } }),
    ...(asksResolution && { chats: { resolved: { values: [resolution === AiResolutionStatus.RESOLVED] } } }),
  };
}

function buildSalesFilter({ orderTiming, saleStatus }: ArchiveFilters, section: ArchiveSection) {
  // Order timing and sale status fill the same request field. A chosen timing replaces even a
  // forced sale status.
  if (orderTiming.value) return { values: [orderTiming.value] };
  const status = section.forcedFilters.saleStatus ?? saleStatus.value;
  return status ? { exists: status === SaleStatus.WITH_SALE } : undefined;
}

/** The stored dates of a named period are those of the day on which it was chosen. A span goes on, so it has no end. */
function getPeriod({ date: { value }, dateTimeRange }: ArchiveFilters) {
  // The exact time range counts only if the date filter has no value, and it may be null too.
  if (!value) return dateTimeRange.value;
  // The start stays where it was when the span was created; it doesn't move on with later
  // requests.
  if (value.createdInLast) return { from: value.from, to: undefined };
  // Only a custom period uses the stored dates. A filter set to `Today` yesterday therefore
  // searches the new day.
  return computeArchiveDateRange(value.dateRangeFilterId, value.from, value.to);
}

/**
 * The AI agents' ids are left out because `impliesAiAgents` can answer without them;
 * `buildArchiveRequestFilters` adds them.
 */
export const toAgentsFilterOptions = (filters: ArchiveFilters, section: ArchiveSection): AgentsFilterOptions => ({
  agentFilter: filters.agent,
  aiAgentFilter: filters.aiAgent,
  aiResolutionStatus: filters.aiResolutionStatus.value,
  isAiAgentSection: section.isAiAgentSection,
  useAgentTypeFilter: section.useAgentTypeFilter,
});

/** The filters of an archive search. Unset ones are undefined, so they aren't sent. */
export function buildArchiveRequestFilters(
  filters: ArchiveFilters,
  section: ArchiveSection,
  aiAgentIds: readonly string[],
): NonNullable<ListArchivesRequest["filters"]> {
  const { tag, group, campaign } = filters;
  const period = getPeriod(filters);
  // Group ids are stored as text, and those that aren't safe integers are dropped. The campaign is
  // compared with null, so that the id 0 is still sent. Dates go out as ISO texts in UTC.
  return {
    from: period ? new Date(period.from).toISOString() : undefined,
    to: period?.to ? new Date(period.to).toISOString() : undefined,
    agents: buildArchiveAgentsFilter({ ...toAgentsFilterOptions(filters, section), aiAgentIds }),
    agent_types: section.useAgentTypeFilter ? { values: ["bot"] } : undefined,
    tags: toArchiveApiFilter(tag, !tag.value?.includes(NO_TAG)),
    group_ids: group.value?.map(Number).filter(Number.isSafeInteger),
    customer_email: filters.customerEmail.value ?? undefined,
    customer_id: filters.customerId.value ?? undefined,
    customer_countries: toArchiveApiFilter(filters.country),
    greetings: campaign.value === null ? undefined : { values: [campaign.value] },
    properties: buildProperties(filters, section),
    ecommerce_sales: buildSalesFilter(filters, section),
  };
}
