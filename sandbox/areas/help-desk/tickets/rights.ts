/*
 * Rules on who may change which ticket and which of its fields. The `require` functions and
 * `findOwnTicket` throw `forbidden`, so they belong before the first change; `isNoteOnly` merely
 * answers, and leaves the consequence to its caller.
 */
import { FernholtAgentRole, TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import { forbidden } from "../../../core/service-error";
import type { HelpDesk, StoredTicket } from "../help-desk.types";
import { findTicket } from "./tickets";

/**
 * Only the first role counts.
 */
const isAdmin = ({ roles }: FernholtAgent) => roles[0] === FernholtAgentRole.Admin;

/** Everybody reads all tickets, but only admins change those of other teams. */
export function findOwnTicket(
  { backend, agent }: { backend: Backend; agent: FernholtAgent },
  id: string,
): StoredTicket {
  const ticket = findTicket(backend, id);
  // The team that the ticket is assigned to decides, not the others in its `teamIDs`.
  if (!isAdmin(agent) && !agent.teamIDs.includes(ticket.assignment.team.ID)) {
    throw forbidden("The ticket belongs to another team");
  }
  return ticket;
}

/**
 * A ticket without a silo counts as an ordinary one. The merge is checked first, so a merged
 * ticket gives that reason whatever folder it is in.
 */
export function requireOpenForMessages({ silo = TicketSilo.Tickets, parentTicket }: StoredTicket): void {
  if (parentTicket) throw forbidden("The ticket was merged into another");
  if (silo !== TicketSilo.Tickets) throw forbidden(`The ticket is in the ${silo} folder`);
}

/** A request that adds a note, and changes nothing else. Members of other teams may send it, and some viewers. */
export function isNoteOnly(body: { isPrivate?: boolean }): boolean {
  // `message` with `isPrivate: true` passes. Adding `status`, or leaving out `isPrivate`, makes it
  // more than a note.
  const fields = ["message", "isPrivate", "transactionID"];
  return body.isPrivate === true && Object.keys(body).every((name) => fields.includes(name));
}

export function requireWritableFields({ records }: HelpDesk, agent: FernholtAgent, values: object = {}): void {
  for (const { apiKey, roleLevel, displayName } of records.customFields) {
    // Read-only fields are closed to admins too; owner fields are open to them. The check below
    // asks for the key, not the value, so removing a value with null is refused as well.
    const isLocked = roleLevel === "readOnly" || (roleLevel === "owner" && !isAdmin(agent));
    if (isLocked && apiKey in values) throw forbidden(`You can't change "${displayName}"`);
  }
}
