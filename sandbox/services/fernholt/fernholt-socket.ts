/*
 * Keeps one agent's socket in step with the help desk. Messages from the client go through
 * `handle` to `perform`, which serves only `ping` and `login` until an agent is known. Login puts
 * the connection into `connections` under its id, so that other requests can attach a list or a
 * ticket to it. Help desk events then become pushes, depending on what this connection follows.
 * That state lives in the closure's variables, and closing the socket ends the subscriptions and
 * the entry in `connections`.
 */
import type { IncomingMessage } from "node:http";
import type { WebSocket } from "ws";
import type { FernholtAgent, TicketCounter, TicketPresenceNotice } from "@/services/fernholt/help-desk.types";
import type {
  TicketPresence,
  TicketPushMessage,
  TicketSessionMessage,
} from "@/services/fernholt/socket/ticket-socket.types";
import type { Backend } from "../../backend";
import { ConnectionCut } from "../../control/faults";
import { type Fields, getChoice, getObject, getOptionalObject, getText, parseFields } from "../../fields";
import { notFound, ServiceError } from "../../service-error";
import type { HelpDeskEvents, StoredTicket } from "../../workspace/help-desk/help-desk.types";
import { isVisibleTo } from "../../workspace/help-desk/is-visible-to";
import { flattenFilters, matchesFilters, type TicketFilterValues } from "../../workspace/help-desk/ticket-filters";
import { newId } from "../../workspace/ids";
import { toWire } from "../wire";
import { findAgentOfToken } from "./find-agent";

const PRESENCE = ["ticketTypingStart", "ticketTypingStop", "ticketViewingStart", "ticketViewingStop"] as const;

/**
 * An event carries only the ticket's present state, so this memory is what tells a ticket that has
 * just left the filters from one that never met them.
 */
interface Followed {
  filters: TicketFilterValues;
  /** The tickets that met the filters when they were last looked at. */
  ticketIds: Set<string>;
}

/** What a request can do for the connection that it names: later changes of what it has read arrive there. */
export interface HelpDeskConnection {
  followList: (filters: TicketFilterValues) => string;
  followTicket: (ticketId: string) => string;
}

/** Serves one agent's connection to the help desk. */
export function serveFernholtSocket(backend: Backend, socket: WebSocket, { headers }: IncomingMessage): void {
  const { connections, faults, helpDeskEvents, log } = backend;
  const connectionID = newId();
  const origin = `http://${headers.host}`;
  let agent: FernholtAgent | undefined;
  // A connection follows one list at a time, and a new one replaces it. Counters, in contrast, can
  // be many, each under its own id.
  let list: (Followed & { requestId: string }) | undefined;
  let viewedId: string | undefined;
  const counters = new Map<string, Followed>();

  const send = (message: TicketPushMessage | TicketSessionMessage) => socket.send(toWire(message, origin));

  // Looks through all tickets once; afterwards `update` keeps the set current one ticket at a
  // time. Without an agent the set is empty.
  function follow(filters: TicketFilterValues): Followed {
    const tickets = [...backend.workspace.helpDesk.tickets.values()];
    const matching = tickets.filter((ticket) => agent && matchesFilters(ticket, filters, agent));
    return { filters, ticketIds: new Set(matching.map(({ ID }) => ID)) };
  }

  /** Looks at one ticket again; says whether it was and is among those that meet the filters. */
  function update({ filters, ticketIds }: Followed, ticket: StoredTicket): { was: boolean; is: boolean } {
    // Must be read before the set changes. If the filters ask for open tickets and one is closed,
    // `was` is true, `is` is false and its id goes.
    const was = ticketIds.has(ticket.ID);
    const is = agent !== undefined && matchesFilters(ticket, filters, agent);
    if (is) ticketIds.add(ticket.ID);
    else ticketIds.delete(ticket.ID);
    return { was, is };
  }

  function sendCount(id: string, { ticketIds }: Followed): void {
    const doc: TicketCounter = { count: ticketIds.size };
    send({ type: "push", target: "sources", action: "update", payload: { ID: id, doc } });
  }

  function tellTicket({ ticket, isNew }: HelpDeskEvents["ticketChanged"]): void {
    for (const [id, counter] of counters) {
      const { was, is } = update(counter, ticket);
      // A change that doesn't move the ticket in or out leaves the count the same, so nothing is
      // sent.
      if (was !== is) sendCount(id, counter);
    }
    const { was, is } = list ? update(list, ticket) : { was: false, is: false };
    // A ticket is worth telling if it was or is in the list, or if the agent is viewing it.
    if (!was && !is && viewedId !== ticket.ID) return;
    const message = { type: "push", target: "tickets", payload: { ID: ticket.ID, doc: ticket } } as const;
    // Stays empty when the ticket is sent only because it is being viewed, so that the push names
    // no list.
    const filteredByRequestIDs = list && (was || is) ? [list.requestId] : [];
    send({ ...message, action: isNew ? "create" : "update", filteredByRequestIDs });
    // A ticket that leaves the list causes two pushes: first its new content, then the `delist`.
    if (was && !is) send({ ...message, action: "delist", filteredByRequestIDs });
  }

  function forgetTicket({ ticketId }: HelpDeskEvents["ticketDeleted"]): void {
    // `delete` returns true only if the id was in the set, so just the counters that held the
    // ticket send a new count.
    for (const [id, counter] of counters) if (counter.ticketIds.delete(ticketId)) sendCount(id, counter);
    list?.ticketIds.delete(ticketId);
    // Sent to every logged-in connection, whether or not it followed the ticket.
    send({ type: "push", target: "tickets", action: "delete", payload: { ID: ticketId } });
  }

  function tellPresence({ ticketId, agentId, event }: HelpDeskEvents["presence"]): void {
    // Agents don't hear of their own presence, not even from another connection of theirs.
    if (agentId === agent?.ID) return;
    const doc: TicketPresenceNotice = { agentID: agentId, event };
    send({ type: "push", target: "agentActions", action: "update", payload: { ID: ticketId, doc } });
  }

  // The subscriptions begin with the connection, before anyone has logged in; this holds events
  // back until then. `recordChanged` makes the check itself because it needs the agent for
  // `isVisibleTo` as well.
  const whenLoggedIn =
    <Payload>(tell: (payload: Payload) => void) =>
    (payload: Payload) => {
      if (agent) tell(payload);
    };
  const subscriptions = [
    helpDeskEvents.on("ticketChanged", whenLoggedIn(tellTicket)),
    helpDeskEvents.on("ticketDeleted", whenLoggedIn(forgetTicket)),
    helpDeskEvents.on("presence", whenLoggedIn(tellPresence)),
    helpDeskEvents.on("recordChanged", ({ target, action, record }) => {
      if (!agent || !isVisibleTo(record, agent)) return;
      send({ type: "push", target, action, payload: { ID: String(record.ID), doc: record } });
    }),
  ];

  // Changes the viewed ticket and tells the others. Going from A to B announces the stop for A and
  // then the start for B; the same ticket again announces nothing, and undefined only the stop.
  function view(ticketId: string | undefined): void {
    const tell = (id: string | undefined, event: TicketPresence) => {
      if (id && agent) helpDeskEvents.emit("presence", { ticketId: id, agentId: agent.ID, event });
    };
    if (viewedId === ticketId) return;
    tell(viewedId, "ticketViewingStop");
    viewedId = ticketId;
    tell(viewedId, "ticketViewingStart");
  }

  function login(payload: Fields): void {
    try {
      // If this throws, `agent` keeps its former value. A `ServiceError` is answered here because
      // `handle`'s caller would drop it without a reply.
      agent = findAgentOfToken(backend, getText(payload, "token"));
    } catch (error) {
      if (!(error instanceof ServiceError)) throw error;
      const { type, message } = error;
      send({ type: "response", action: "login", error: { type, message } });
      return;
    }
    // Done only after a successful login, so an entry in `connections` always has an agent behind
    // it. Logging in again replaces the entry under the same id.
    connections.set(connectionID, {
      followList(filters) {
        const requestId = newId();
        // Later pushes name this id in `filteredByRequestIDs`, which lets the client match them to
        // the list it asked for.
        list = { ...follow(filters), requestId };
        send({ type: "response", target: "websocketFilters", action: "subscribe", requestID: requestId });
        return requestId;
      },
      followTicket(ticketId) {
        view(ticketId);
        // This id isn't kept: pushes for a viewed ticket are chosen by the ticket's own id.
        return newId();
      },
    });
    send({ type: "response", action: "login", payload: { connectionID } });
  }

  function serveCounter(action: "subscribe" | "unsubscribe", request: Fields): void {
    const requestID = getText(request, "requestID");
    const payload = getObject(request, "payload");
    const ID = action === "subscribe" ? newId() : getText(payload, "ID");
    // Goes out before the first count, so the client knows the counter's id when `sendCount` uses
    // it.
    send({ type: "response", target: "sources", action, payload: { ID }, requestID });
    if (action === "unsubscribe") {
      counters.delete(ID);
      return;
    }
    const counter = follow(flattenFilters(getObject(payload, "filters")));
    counters.set(ID, counter);
    sendCount(ID, counter);
  }

  function performForAgent(action: string, request: Fields, { ID }: FernholtAgent): void {
    const payload = getOptionalObject(request, "payload") ?? {};
    if (action === "notify") {
      // The event comes back to this connection too, where `tellPresence` ignores it as the
      // agent's own.
      const event = getChoice(payload, "event", PRESENCE);
      helpDeskEvents.emit("presence", { ticketId: getText(payload, "ID"), agentId: ID, event });
    } else if (action !== "subscribe" && action !== "unsubscribe") {
      throw notFound("Action");
    } else if (request.target === "sources") {
      serveCounter(action, request);
    } else {
      // Any target but `sources` is taken to mean viewing a ticket. Unsubscribing ends whatever is
      // being viewed, without looking at the id in the payload.
      view(action === "subscribe" ? getText(payload, "ID") : undefined);
    }
  }

  function perform(request: Fields): void {
    const action = getText(request, "action");
    if (action === "ping") send({ type: "response", action });
    else if (action === "login") login(getObject(request, "payload"));
    else if (agent) performForAgent(action, request, agent);
    else throw new ServiceError("authRequired", "Log in first");
  }

  async function handle(text: string): Promise<void> {
    const request = parseFields(text);
    const name = getText(request, "action");
    log.add({ kind: "socket", name, payload: request.payload });
    // Comes before `perform`, so a fault that throws leaves the request undone, though it is
    // already in the log. Messages don't wait for one another: one that is held up here can be
    // overtaken by the next.
    await faults.disturb(name);
    perform(request);
  }

  socket.on("message", (data) => {
    handle(String(data)).catch((error: unknown) => {
      // `terminate` drops the connection at once, without the closing handshake. Other
      // `ServiceError`s end here unanswered and unlogged, while unexpected errors go to the
      // console.
      if (error instanceof ConnectionCut) socket.terminate();
      else if (!(error instanceof ServiceError)) console.error(error);
    });
  });
  socket.on("close", () => {
    // Runs while `agent` is still set, so the others learn that the agent has stopped viewing the
    // ticket.
    view(undefined);
    for (const unsubscribe of subscriptions) unsubscribe();
    connections.delete(connectionID);
  });
}
