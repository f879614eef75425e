/*
 * Gives the ticket endpoints typed methods on one shared client. Methods for a single ticket build
 * their path with `getPath`, relative to the client's `tickets` base. They don't unwrap the
 * result: callers do that, or read `error` and `response` themselves as `fetchTicket` does.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { TicketSilo } from "../fernholt-api.types";
import { toListQueryString } from "./list-query-string";
import type { TicketListParams } from "./ticket-filters.types";
import type { NewTicket, Ticket, TicketChanges, TicketsPage } from "./tickets.types";

/**
 * Pass each ID as its own segment, since `pathSegment` handles them one at a time and the slashes
 * are added afterwards.
 */
const getPath = (...segments: string[]) => segments.map(pathSegment).join("/");

/** With this header, the socket connection gets the pushes about what the request has read. */
const getConnectionHeaders = (connectionId?: string | null) =>
  connectionId ? { "X-Fernholt-Connection-ID": connectionId } : undefined;

export const ticketsClient = singleton(() => {
  const client = createFernholtClient("tickets");
  return {
    // `signal` lets a query abort a list request that is no longer wanted. Without `params` the
    // path stays empty, with no question mark.
    list: (params?: TicketListParams, connectionId?: string | null, signal?: AbortSignal) =>
      client.get<TicketsPage>(params ? `?${toListQueryString(params)}` : "", {
        headers: getConnectionHeaders(connectionId),
        signal,
      }),
    create: (json: NewTicket) => client.post<Ticket>("", { json }),
    get: (id: string, connectionId?: string | null) =>
      client.get<Ticket>(getPath(id), { headers: getConnectionHeaders(connectionId) }),
    // The same endpoint serves two kinds of request: changes that carry a message go out as an
    // `action`, those without one as a `change`.
    update: (id: string, json: TicketChanges) =>
      client.patch<Ticket>(getPath(id), { json, kind: json.message ? "action" : "change" }),
    delete: (id: string) => client.delete(getPath(id), { responseType: "text" }),
    // Takes several tags in one request despite its name, whereas `removeTag` names a single tag
    // in the path.
    addTag: (id: string, json: { tagIDs: string[] }) =>
      client.post<Ticket>(getPath(id, "tags"), { json, kind: "change" }),
    removeTag: (id: string, tagId: string) => client.delete<Ticket>(getPath(id, "tags", tagId)),
    getTagSuggestions: (id: string) => client.put<string[]>(getPath(id, "suggestTags")),
    updateFollowers: (id: string, json: { addFollowers?: string[]; removeFollowers?: string[] }) =>
      client.patch<Ticket>(getPath(id, "followers"), { json }),
    sendRatingRequest: (id: string) => client.post(getPath(id, "ratingRequests")),
    getOriginalMessage: (id: string, eventId: string) =>
      client.get<{ html: string }>(getPath(id, "events", eventId, "originalContent")),
    moveToSilo: (id: string, silo: TicketSilo) => client.put<Ticket>(getPath(id, "silo"), { json: { silo } }),
    deleteAttachment: (id: string, eventId: string, attachment: string) =>
      client.delete(getPath(id, "events", eventId, "attachments", attachment), { json: {} }),
    summarize: (id: string) => client.post(getPath(id, "summary")),
    // `id` is the ticket that remains. The one in the body is merged into it and closed.
    addChildTicket: (id: string, json: { childTicketID: string }) =>
      client.post<Ticket>(getPath(id, "childTickets"), { json }),
  };
});
