import { expect } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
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

/** Resolves once the socket follows the list on screen, and the catch-up after its log-in is over. */
export const waitForPushes = () =>
  expect.poll(() => fernholtRtm().getTicketsListRequestID() !== null && queryClient().isFetching() === 0).toBe(true);
