import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import type { TicketCannedResponseRecord } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { ticketCannedResponsesClient } from "./canned-responses.instance";
import { ticketCannedResponsesKeys } from "./canned-responses.keys";

export const ticketCannedResponseQuery = createEntityQuery<TicketCannedResponseRecord>({
  getKey: ticketCannedResponsesKeys.get,
  fetch: (id) => unwrap(ticketCannedResponsesClient().get(id)),
});

export const ticketCannedResponsesQuery = createListQuery({
  key: ticketCannedResponsesKeys.list,
  fetch: () => unwrap(ticketCannedResponsesClient().list()),
  getId: (response) => response.ID,
  setEntity: ticketCannedResponseQuery.set,
});

export async function addTicketCannedResponse(response: TicketCannedResponseRecord): Promise<void> {
  ticketCannedResponseQuery.set(response.ID, response);
  await ticketCannedResponsesQuery.addId(response.ID);
}

export function removeTicketCannedResponse(id: string): void {
  ticketCannedResponsesQuery.removeId(id);
  ticketCannedResponseQuery.remove(id);
}

followRecords("cannedResponses", {
  set: ticketCannedResponseQuery.set,
  add: addTicketCannedResponse,
  remove: removeTicketCannedResponse,
});
