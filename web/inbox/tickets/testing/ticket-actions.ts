import { unwrap } from "@/foundation/http/api-client";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { sandbox } from "@/testing/render-screen";

/** Delivers one e-mail per subject, oldest first, and returns the IDs of their tickets. */
export async function receiveTickets<const Subjects extends string[]>(subjects: Subjects, from = "ada@example.com") {
  const ids: string[] = [];
  for (const subject of subjects) ids.push((await sandbox.startTicket({ from, subject, text: "Hello" })).ticket_id);
  return ids as { [Index in keyof Subjects]: string };
}

/** The service's copy of a ticket, past the cache. */
export const readTicket = (id: string) => unwrap(ticketsClient().get(id));

/** Makes every request about these tickets fail; none to end that. */
export const refuseTickets = (...ids: string[]) =>
  sandbox.setFaults({ fail: ids.map((id) => ({ match: `/v1/tickets/${id}`, status: 400 })) });
