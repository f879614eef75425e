/*
 * Defines the built-in ticket views and the filters each one starts with. A view's URL segment is
 * first turned into a type, which then selects its filters from the record.
 */
import { TicketSilo, TicketStatus } from "../fernholt-api.types";
import { MY_TEAMS, type TicketFilters } from "../tickets/ticket-filters.types";
import { undeliveredFilter } from "../tickets/ticket-labels";

/** A system view's value is its segment in the URL, where a custom view has its ID. */
export const TicketViewType = {
  All: "all",
  Undelivered: "undelivered",
  Unassigned: "unassigned",
  MyOpen: "my-open",
  Open: "open",
  Pending: "pending",
  OnHold: "on-hold",
  Solved: "solved",
  Closed: "closed",
  Archive: "archive",
  Spam: "spam",
  Trash: "trash",
  Custom: "custom",
} as const;
/**
 * The union follows the object above, so a view added there won't compile until it has default
 * filters below.
 */
export type TicketViewType = (typeof TicketViewType)[keyof typeof TicketViewType];

/**
 * Anything that isn't a system value counts as a custom view's ID: `my-open` gives `MyOpen`, and
 * an unknown segment gives `Custom`.
 */
export const getTicketViewType = (view: string): TicketViewType =>
  Object.values(TicketViewType).find((type) => type === view) ?? TicketViewType.Custom;

/**
 * `agentID` matters only to `MyOpen`. The empty filters of `Custom` are a placeholder for the
 * type, since a custom view has filters of its own.
 */
export const getTicketsViewDefaultFilters = (agentID: string): Record<TicketViewType, TicketFilters> => ({
  [TicketViewType.All]: {},
  [TicketViewType.Undelivered]: undeliveredFilter,
  [TicketViewType.Unassigned]: {
    status: [TicketStatus.Open],
    hasAssignee: false,
    assignment: { team: { ID: MY_TEAMS } },
  },
  [TicketViewType.MyOpen]: { status: [TicketStatus.Open], assignment: { agent: { ID: [agentID] } } },
  [TicketViewType.Open]: { status: [TicketStatus.Open] },
  [TicketViewType.Pending]: { status: [TicketStatus.Pending] },
  [TicketViewType.OnHold]: { status: [TicketStatus.OnHold] },
  [TicketViewType.Solved]: { status: [TicketStatus.Solved], silo: TicketSilo.Tickets },
  [TicketViewType.Closed]: { status: [TicketStatus.Closed], silo: TicketSilo.Tickets },
  [TicketViewType.Archive]: { silo: TicketSilo.Archive },
  [TicketViewType.Spam]: { silo: TicketSilo.Spam },
  [TicketViewType.Trash]: { silo: TicketSilo.Trash },
  [TicketViewType.Custom]: {},
});
