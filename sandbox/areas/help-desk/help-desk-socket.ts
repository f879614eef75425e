/*
 * Speaks the help desk's JSON protocol with one agent's client over a WebSocket, answering
 * requests and pushing changes as they happen. What a connection follows is kept in the closure of
 * a single function: at most one list, several counters and the tickets it has open. Until a login
 * sets the agent and presence, events are dropped and requests other than ping and login are
 * refused. Login also enters the connection in a map of the backend, through which HTTP requests
 * can replace the list or follow a ticket. Each change of a ticket is compared with the ids that
 * matched before, and this decides what is sent.
 */
import type { IncomingMessage } from "node:http";
import type { WebSocket } from "ws";
import { z } from "zod";
import type { FernholtAgent, TicketCounter, TicketPresenceNotice } from "@/services/fernholt/help-desk.types";
import type { TicketPushMessage, TicketSessionMessage } from "@/services/fernholt/socket/ticket-socket.types";
import type { Backend } from "../../core/backend";
import { ConnectionCut } from "../../core/faults";
import { newId } from "../../core/ids";
import { anyObject, parse, parseJson } from "../../core/schemas";
import { found, ServiceError } from "../../core/service-error";
import { toWire } from "../../core/wire";
import { authenticateHelpDeskAgent } from "../../services/fernholt";
import type { HelpDeskEvents, StoredTicket } from "./help-desk.types";
import { changePresence, listPresence, type Presence } from "./presence";
import { isVisibleTo } from "./records/is-visible-to";
import { createMatcher, flattenFilters, type TicketFilterValues } from "./tickets/ticket-filters";

const PRESENCE = ["ticketTypingStart", "ticketTypingStop", "ticketViewingStart", "ticketViewingStop"] as const;

const frame = z.object({ action: z.string(), target: z.string().optional(), payload: z.unknown().optional() });
const loginRequest = z.object({ payload: z.object({ token: z.string() }) });
const presenceRequest = z.object({ payload: z.object({ ID: z.string(), event: z.enum(PRESENCE) }) });
const byId = z.object({ payload: z.object({ ID: z.string() }) });
const counterRequest = z.object({ requestID: z.string(), payload: z.object({ filters: anyObject }) });

/** The key of the ticket that was subscribed over the socket, until a request takes the subscription over. */
const SOCKET_REQUEST = "socket";

/**
 * The ids are kept, not just their number, so that a later change can be recognised as a ticket
 * entering or leaving the result.
 */
interface Followed {
  filters: TicketFilterValues;
  /** The tickets that matched the filters when last evaluated. */
  ticketIds: Set<string>;
}

/** Lets an HTTP request subscribe a socket to later changes of what it has read. */
export interface HelpDeskConnection {
  /**
   * Replaces the list that the connection followed before. The returned id is also sent over the
   * socket, and later pushes name it in filteredByRequestIDs.
   */
  followList: (filters: TicketFilterValues) => string;
  /** Returns the id with which the subscription is ended. */
  followTicket: (ticketId: string) => string;
  presence: Presence;
}

/** Serves one agent's connection to the help desk. */
export function serveHelpDeskSocket(backend: Backend, socket: WebSocket, { headers }: IncomingMessage): void {
  const { helpDeskConnections: connections, faults, helpDeskEvents, log } = backend;
  const connectionID = newId();
  const origin = `http://${headers.host}`;
  // Set by login. The event handlers read it at the moment of each event, so they need not be
  // registered anew afterwards.
  let agent: FernholtAgent | undefined;
  let list: (Followed & { requestId: string }) | undefined;
  let presence: Presence | undefined;
  /** Ticket ids by the request that subscribed to them. */
  const followedTickets = new Map<string, string>();
  const counters = new Map<string, Followed>();

  const send = (message: TicketPushMessage | TicketSessionMessage) => socket.send(toWire(message, origin));

  // Evaluates the whole collection once. After that, update keeps the set current ticket by
  // ticket. Without an agent nothing matches.
  function follow(filters: TicketFilterValues): Followed {
    const tickets = [...backend.workspace.helpDesk.tickets.values()];
    const matching = agent ? tickets.filter(createMatcher(filters, agent)) : [];
    return { filters, ticketIds: new Set(matching.map(({ ID }) => ID)) };
  }

  /** Re-evaluates one ticket, and returns whether it matched the filters before and does now. */
  function update({ filters, ticketIds }: Followed, ticket: StoredTicket): { was: boolean; is: boolean } {
    // Must be read before the set is changed below, or a ticket that enters or leaves would look
    // unchanged.
    const was = ticketIds.has(ticket.ID);
    const is = agent !== undefined && createMatcher(filters, agent)(ticket);
    if (is) ticketIds.add(ticket.ID);
    else ticketIds.delete(ticket.ID);
    return { was, is };
  }

  function sendCount(id: string, { ticketIds }: Followed): void {
    const doc: TicketCounter = { count: ticketIds.size };
    send({ type: "push", target: "sources", action: "update", payload: { ID: id, doc } });
  }

  // Suppose the list shows open tickets and one of them is closed: was is true and is is false.
  // Counters that it leaves send their new count first, then the ticket goes out as an update with
  // no request ids, and finally a delist names the list's request.
  function pushTicket({ ticket, isNew }: HelpDeskEvents["ticketChanged"]): void {
    for (const [id, counter] of counters) {
      const { was, is } = update(counter, ticket);
      if (was !== is) sendCount(id, counter);
    }
    const { was, is } = list ? update(list, ticket) : { was: false, is: false };
    // A ticket outside the list is still pushed while the agent is viewing it, because an open
    // ticket must stay current whatever the list's filters are.
    if (!was && !is && !presence?.viewing.has(ticket.ID)) return;
    const { ID } = ticket;
    const push = { type: "push", target: "tickets" } as const;
    const requestIds = list ? [list.requestId] : [];
    send({
      ...push,
      action: isNew ? "create" : "update",
      payload: { ID, doc: ticket },
      filteredByRequestIDs: is ? requestIds : [],
    });
    if (was && !is) send({ ...push, action: "delist", payload: { ID }, filteredByRequestIDs: requestIds });
  }

  function forgetTicket({ ticketId }: HelpDeskEvents["ticketDeleted"]): void {
    // Set.delete returns true only if the id was there, so counters that never included the ticket
    // stay silent.
    for (const [id, counter] of counters) if (counter.ticketIds.delete(ticketId)) sendCount(id, counter);
    list?.ticketIds.delete(ticketId);
    send({ type: "push", target: "tickets", action: "delete", payload: { ID: ticketId } });
  }

  function pushPresence({ ticketId, agentId, event }: HelpDeskEvents["presence"]): void {
    // Compares agents, not connections, so an agent isn't told of their own presence on a second
    // connection either.
    if (agentId === agent?.ID) return;
    const doc: TicketPresenceNotice = { agentID: agentId, event };
    send({ type: "push", target: "agentActions", action: "update", payload: { ID: ticketId, doc } });
  }

  const whenLoggedIn =
    <Payload>(notify: (payload: Payload) => void) =>
    (payload: Payload) => {
      if (agent) notify(payload);
    };
  const subscriptions = [
    helpDeskEvents.on("ticketChanged", whenLoggedIn(pushTicket)),
    helpDeskEvents.on("ticketDeleted", whenLoggedIn(forgetTicket)),
    helpDeskEvents.on("presence", whenLoggedIn(pushPresence)),
    helpDeskEvents.on("recordChanged", ({ target, action, record }) => {
      if (!agent || !isVisibleTo(record, agent)) return;
      send({ type: "push", target, action, payload: { ID: String(record.ID), doc: record } });
    }),
  ];

  /** The agent is shown as viewing the tickets that the connection follows. */
  function updateViewing(): void {
    // Sends only the differences. Two requests may follow the same ticket: if A and B both map to
    // ticket 7 and A ends, 7 is still among the values and no stop is announced.
    if (!presence) return;
    const ticketIds = new Set(followedTickets.values());
    for (const id of presence.viewing)
      if (!ticketIds.has(id)) changePresence(backend, presence, id, "ticketViewingStop");
    for (const id of ticketIds)
      if (!presence.viewing.has(id)) changePresence(backend, presence, id, "ticketViewingStart");
  }

  function followTicket(ticketId: string, requestId = newId()): string {
    // The socket has a single key, so its next subscription replaces the last one. The map is
    // brought up to date before updateViewing runs; a request that takes over the same ticket
    // therefore causes neither a stop nor a start.
    followedTickets.delete(SOCKET_REQUEST);
    followedTickets.set(requestId, ticketId);
    updateViewing();
    return requestId;
  }

  function login(request: unknown): void {
    try {
      agent = authenticateHelpDeskAgent(backend, parse(loginRequest, request).payload.token).agent;
    } catch (error) {
      // Only a ServiceError is answered. Others go on to the message handler, which also decides
      // whether to cut the connection.
      if (!(error instanceof ServiceError)) throw error;
      const { type, message } = error;
      send({ type: "response", action: "login", error: { type, message } });
      return;
    }
    presence = { agentId: agent.ID, viewing: new Set(), typing: new Set() };
    connections.set(connectionID, {
      followList(filters) {
        const requestId = newId();
        list = { ...follow(filters), requestId };
        send({ type: "response", target: "websocketFilters", action: "subscribe", requestID: requestId });
        return requestId;
      },
      followTicket,
      presence,
    });
    send({ type: "response", action: "login", payload: { connectionID } });
    // Tells the newcomer who is already at which ticket, in the same form as later changes.
    for (const notice of listPresence(backend)) pushPresence(notice);
  }

  /** The actions of a logged-in agent, by target and action. Each parses its own request. */
  const actions: Record<string, (request: unknown, presence: Presence) => void> = {
    "agentActions notify"(request, presence) {
      const { ID, event } = parse(presenceRequest, request).payload;
      changePresence(backend, presence, ID, event);
    },
    "tickets subscribe": (request) => followTicket(parse(byId, request).payload.ID, SOCKET_REQUEST),
    "tickets unsubscribe"(request) {
      followedTickets.delete(parse(z.object({ requestID: z.string() }), request).requestID);
      updateViewing();
    },
    "sources subscribe"(request) {
      const { requestID, payload } = parse(counterRequest, request);
      const counter = follow(flattenFilters(payload.filters));
      const ID = newId();
      counters.set(ID, counter);
      // The response goes out before the first count, so that the client knows the counter's ID
      // when a push names it.
      send({ type: "response", target: "sources", action: "subscribe", payload: { ID }, requestID });
      sendCount(ID, counter);
    },
    "sources unsubscribe"(request) {
      const { requestID, payload } = parse(byId.extend({ requestID: z.string() }), request);
      counters.delete(payload.ID);
      send({ type: "response", target: "sources", action: "unsubscribe", payload, requestID });
    },
  };

  async function handle(text: string): Promise<void> {
    const request = parseJson(text);
    const { action, target, payload } = parse(frame, request);
    // Logged before the faults apply, so a request that is then delayed or cut still appears in
    // the log.
    log.add({ kind: "socket", name: action, payload });
    await faults.disturb({ name: action }, () => {
      // Nothing would end what a slow request begins for a connection that has closed.
      if (socket.readyState !== socket.OPEN) return;
      if (action === "ping") send({ type: "response", action });
      else if (action === "login") login(request);
      else if (presence) found(actions[`${target} ${action}`], "Action")(request, presence);
      else throw new ServiceError("authRequired", "Log in first");
    });
  }

  socket.on("message", (data) => {
    // A rejection must be caught here, as nothing awaits this promise. ServiceErrors end without
    // an answer; login reports its own.
    handle(String(data)).catch((error: unknown) => {
      if (error instanceof ConnectionCut) socket.terminate();
      else if (!(error instanceof ServiceError)) console.error(error);
    });
  });
  socket.on("close", () => {
    // Comes first, so that no event raised by the steps below is sent through the closed socket.
    for (const unsubscribe of subscriptions) unsubscribe();
    followedTickets.clear();
    // With no followed tickets left, this ends the viewing of each one. Typing isn't derived from
    // followed tickets and needs its own loop.
    updateViewing();
    if (presence) for (const id of presence.typing) changePresence(backend, presence, id, "ticketTypingStop");
    connections.delete(connectionID);
  });
}
