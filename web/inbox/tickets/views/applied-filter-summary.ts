/*
 * Translates ticket filters into readable texts, grouped by condition, for the read-only chips. It
 * first builds a table with the texts of every condition, where a missing one is undefined, empty
 * or holds undefined, and then drops those in one pass at the end. Names of tags, agents and teams
 * come from the lists that the caller passes in.
 */
import { NOT_DETECTED } from "@/conversation/ticket-labels/ticket-options";
import { ASKING_AGENT, MY_TEAMS, type TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import {
  ticketPriorityLabels,
  ticketSourceLabels,
  ticketStatusLabels,
} from "@/services/fernholt/tickets/ticket-labels";
import { describeDateCondition } from "../filters/date-condition";
import { type DateFilterId, getDateCondition, TicketFilterId } from "../filters/ticket-filter-keys";
import {
  assignmentLabels,
  attachmentLabels,
  NOT_TAGGED_LABEL,
  rateFilterLabels,
} from "../filters/ticket-filter-labels";

type Named = readonly { ID: string; name: string }[];

/**
 * Gives undefined for an unknown ID, and each caller decides whether to show the ID instead.
 */
const findName = (records: Named, id: string) => records.find(({ ID }) => ID === id)?.name;

/** One entry for each condition that the filters set, in the order of the chips. */
export function buildAppliedFilterSummary(
  filters: TicketFilters,
  languages: Record<string, string>,
  tags: Named,
  agents: Named,
  teams: Named,
): { filter: TicketFilterId; values: string[] }[] {
  // For the two booleans, false is a condition of its own, such as "no attachments", so they're
  // compared with undefined below and not tested for truth.
  const { assignment, hasAssignee, hasAttachments, tagIDs = [] } = filters;
  // Without a date condition this is an array holding undefined, which the last step removes.
  const date = (id: DateFilterId) => [describeDateCondition(id, getDateCondition(filters, id))?.value];
  // Either the `MY_TEAMS` marker or a list of IDs, so the marker has to be ruled out before
  // mapping.
  const teamIds = assignment?.team?.ID;
  // Unknown names are handled in two ways. Tags and followers fall back to the ID, but an unknown
  // teammate or team becomes undefined and drops out: of two agents with one known, one name
  // remains. A language without a name shows its code, so "xx" becomes "xx (XX)".
  const texts: Partial<Record<TicketFilterId, (string | undefined)[]>> = {
    [TicketFilterId.Status]: filters.status?.map((status) => ticketStatusLabels[status]),
    [TicketFilterId.Priority]: filters.priority?.map((priority) => ticketPriorityLabels[priority]),
    [TicketFilterId.Source]: filters.detailedSource?.map((source) => ticketSourceLabels[source]),
    [TicketFilterId.Rating]: filters.rate?.map((rate) => rateFilterLabels[rate]),
    [TicketFilterId.Language]: filters.language?.map((code) =>
      code === NOT_DETECTED.key ? NOT_DETECTED.name : `${languages[code] ?? code} (${code.toUpperCase()})`,
    ),
    [TicketFilterId.Followers]: filters.follower?.map((id) => findName(agents, id) ?? findName(teams, id) ?? id),
    [TicketFilterId.Tag]:
      tagIDs.length === 0 && filters.hasTags === false
        ? [NOT_TAGGED_LABEL]
        : tagIDs.map((id) => findName(tags, id) ?? id),
    [TicketFilterId.Teammate]: assignment?.agent?.ID.map((id) => (id === ASKING_AGENT ? "Me" : findName(agents, id))),
    [TicketFilterId.Team]: teamIds === MY_TEAMS ? ["My Teams"] : teamIds?.map((id) => findName(teams, id)),
    [TicketFilterId.Assignment]: hasAssignee === undefined ? [] : [assignmentLabels[`${hasAssignee}`]],
    [TicketFilterId.Attachments]: hasAttachments === undefined ? [] : [attachmentLabels[`${hasAttachments}`]],
    [TicketFilterId.CreationDate]: date(TicketFilterId.CreationDate),
    [TicketFilterId.LastActivity]: date(TicketFilterId.LastActivity),
    [TicketFilterId.LastMessage]: date(TicketFilterId.LastMessage),
    [TicketFilterId.RequesterEmail]: [filters["requester.email"]],
    [TicketFilterId.CustomerId]: [filters.customerID],
  };
  // The order comes from `TicketFilterId`, not from the table above. A condition whose texts all
  // dropped out gets no entry.
  return Object.values(TicketFilterId)
    .map((filter) => ({ filter, values: texts[filter]?.filter((text) => text !== undefined) ?? [] }))
    .filter(({ values }) => values.length > 0);
}
