import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { Backend } from "../../../core/backend";
import { changeSteps } from "../../workflows/outdated-skills";
import { updateRecord } from "../records/records";
import { updateTicket } from "./tickets";

const DONE: TicketStatus[] = [TicketStatus.Solved, TicketStatus.Closed];

/**
 * Takes an agent who answers tickets no longer off their open ones, which then stand under "Unassigned", and off the
 * forwarding addresses and skills whose tickets they got.
 */
export function releaseTickets(backend: Backend, agentId: string): void {
  for (const mailbox of backend.workspace.helpDesk.records.mailboxes)
    if (mailbox.agentID === agentId) updateRecord(backend, "mailboxes", mailbox, { agentID: null });
  changeSteps(backend.workspace, (params) => {
    const { assignment, followers } = params;
    if (assignment?.agent?.ID === agentId) assignment.agent = null;
    if (followers) params.followers = followers.filter((id) => id !== agentId);
  });
  for (const ticket of backend.workspace.helpDesk.tickets.values()) {
    const { assignment, status } = ticket;
    if (assignment.agent?.ID !== agentId || DONE.includes(status)) continue;
    const changes = { assignment: { ...assignment, agent: null } };
    updateTicket(backend, ticket, { changes, author: { ID: "system", type: "system" } });
  }
}
