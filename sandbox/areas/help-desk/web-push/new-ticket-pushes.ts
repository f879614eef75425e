/*
 * Listens for ticket events and pushes a notification to each stored browser target of the agents
 * in the new ticket's team. Updates arrive under the same event name and are dropped by `isNew`.
 */
import type { Backend } from "../../../core/backend";
import { sendPushMessage } from "./web-push";

/** Notifies the subscribed browsers of a new ticket's team. */
export function pushNewTickets(backend: Backend): void {
  backend.helpDeskEvents.on("ticketChanged", ({ ticket, isNew }) => {
    if (!isNew) return;
    const { helpDesk, webPushTargets } = backend.workspace;
    // Subscriptions without a stored target are skipped.
    const targets = helpDesk.records.agents
      .filter(({ teamIDs }) => teamIDs.includes(ticket.assignment.team.ID))
      .flatMap(({ webpushSubscriptions = [] }) =>
        webpushSubscriptions.flatMap(({ ID }) => webPushTargets.get(ID) ?? []),
      );
    const message = {
      title: "New ticket",
      options: { body: ticket.subject, tag: ticket.ID },
      metadata: { ticketURL: `/app/inbox/tickets/details/${ticket.ID}` },
    };
    // Sent without waiting; a failed push is only logged and doesn't hold up the other targets.
    for (const target of targets) sendPushMessage(target, message).catch((error: Error) => console.warn(error.message));
  });
}
