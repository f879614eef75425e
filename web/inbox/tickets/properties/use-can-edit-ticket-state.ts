/*
 * Works out whether an agent may write on a ticket and, if not, the one reason to show.
 * `getTicketEditState` is a pure function that tests role, merge, team and silo in that order and
 * stops at the first obstacle. One table turns a silo into a state, the other turns a state into
 * the text for the agent. The two hooks feed the same function with the loaded ticket and the
 * agent behind `ME`, so they suspend until both are there.
 */
import { hasAssignableRole } from "@/people/pickers/agent-options";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

/** Why the agent may not write on a ticket; `Default` when they may. */
export const TicketEditState = {
  Viewer: "viewer",
  Merged: "merged",
  NotInTeam: "not-in-team",
  Archived: "archived",
  Spam: "spam",
  Trash: "trash",
  Default: "default",
} as const;
export type TicketEditState = (typeof TicketEditState)[keyof typeof TicketEditState];

/**
 * Being a full `Record`, this stops compiling when a silo is added without a state, so a new silo
 * can't become editable unnoticed.
 */
const SILO_STATES: Record<TicketSilo, TicketEditState> = {
  [TicketSilo.Tickets]: TicketEditState.Default,
  [TicketSilo.Archive]: TicketEditState.Archived,
  [TicketSilo.Spam]: TicketEditState.Spam,
  [TicketSilo.Trash]: TicketEditState.Trash,
};

const BLOCKED_MESSAGES: Record<TicketEditState, string> = {
  [TicketEditState.Viewer]: "You can't edit ticket",
  [TicketEditState.Merged]: "You can't edit ticket",
  [TicketEditState.NotInTeam]: "You can't edit ticket not from your team",
  [TicketEditState.Archived]: "You can't edit archived ticket",
  [TicketEditState.Spam]: "You can't edit spam ticket",
  [TicketEditState.Trash]: "You can't edit deleted ticket",
  [TicketEditState.Default]: "",
};

/**
 * The order of the checks decides which reason wins: a merged ticket in the trash gives `Merged`,
 * not `Trash`. A ticket without a `silo` counts as one in `Tickets`.
 */
export function getTicketEditState(
  { parentTicket, assignment, silo = TicketSilo.Tickets }: Pick<Ticket, "parentTicket" | "assignment" | "silo">,
  agent: Pick<FernholtAgent, "roles" | "teamIDs">,
): TicketEditState {
  if (!hasAssignableRole(agent)) return TicketEditState.Viewer;
  if (parentTicket) return TicketEditState.Merged;
  if (!agent.teamIDs.includes(assignment.team.ID)) return TicketEditState.NotInTeam;
  return SILO_STATES[silo];
}

/** Why the agent can't edit the ticket; empty when they can. */
export const getTicketEditBlockedMessage = (...args: Parameters<typeof getTicketEditState>): string =>
  BLOCKED_MESSAGES[getTicketEditState(...args)];

/** For the open ticket; rows use `useTicketRights`. */
export function useTicketEditState(ticketID: string): TicketEditState {
  const { data: ticket } = useSuspenseTicket(ticketID);
  return getTicketEditState(ticket, fernholtAgentQuery.useSuspenseQuery(ME).data);
}

export const useTicketEditBlockedMessage = (ticketID: string): string => BLOCKED_MESSAGES[useTicketEditState(ticketID)];
