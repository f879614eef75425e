import type { Backend } from "../../../core/backend";
import { changeSteps } from "../../workflows/outdated-skills";
import { updateRecord } from "../records/records";
import { canAnswer, getRelease, updateTicket } from "./tickets";

/**
 * Takes an agent who has left a team, or answers tickets no longer, off its open ones, which then stand under
 * "Unassigned", and off the forwarding addresses and skills whose tickets they got.
 */
export function releaseTickets(backend: Backend, agentId: string): void {
  const { records, tickets } = backend.workspace.helpDesk;
  const isOut = (teamId?: string) => !canAnswer(backend.workspace.helpDesk, agentId, teamId);
  for (const mailbox of records.mailboxes)
    if (mailbox.agentID === agentId && isOut(mailbox.teamID))
      updateRecord(backend, "mailboxes", mailbox, { agentID: null });
  changeSteps(backend.workspace, (params) => {
    const { assignment, followers } = params;
    if (assignment?.agent?.ID === agentId && isOut(assignment.team?.ID)) assignment.agent = null;
    if (followers && isOut()) params.followers = followers.filter((id) => id !== agentId);
  });
  for (const ticket of tickets.values()) {
    const changes = getRelease(backend.workspace.helpDesk, ticket);
    if (changes) updateTicket(backend, ticket, { changes, author: { ID: "system", type: "system" } });
  }
}
