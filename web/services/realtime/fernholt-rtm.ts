/*
 * Keeps a WebSocket session with the help desk logged in and its subscriptions alive across
 * reconnects. initialize opens the socket, logIn sends a token on each new connection, and
 * handleLogin takes the connection id from the reply, restores the subscriptions and emits ready,
 * which also completes initialize. A connection id doubles as the sign that the session is ready.
 * A connection that ends goes through endConnection, which drops the state tied to it but keeps
 * the ticket and the counters for the next login.
 */
import { type Deferred, deferred } from "@/foundation/async/promise-utils";
import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import type {
  TicketPresence,
  TicketPushMessage,
  TicketSessionMessage,
  TicketSocketRequest,
} from "../fernholt/socket/ticket-socket.types";
import type { TicketFilters } from "../fernholt/tickets/ticket-filters.types";
import { followConnectivity } from "./follow-connectivity";
import { createHeartbeat } from "./heartbeat";
import { createJsonSocket, type JsonSocket } from "./json-socket";
import { createTicketCounters } from "./ticket-counters";
import { waitForSocketOpen } from "./wait-for-socket-open";

/**
 * Milliseconds, applied both to the login on a connection and to an initialization attempt as a
 * whole.
 */
const LOGIN_TIMEOUT = 10_000;

interface TicketHandlers {
  pushHandler: (message: TicketPushMessage) => void;
  responseHandler: (message: TicketPushMessage) => void;
}

interface FernholtRtmEvents {
  /** The agent is logged in on a new connection: data on screen must be refetched with the new connection id. */
  ready: undefined;
}

export interface FernholtRtmClient extends Pick<Emitter<FernholtRtmEvents>, "on" | "off"> {
  /** Resolves when the session is ready. A failed attempt leaves nothing behind and may be repeated. */
  initialize: (handlers: TicketHandlers) => Promise<void>;
  /** Requests that carry this id subscribe the connection to the data they fetch. */
  getConnectionId: () => string | null;
  setSubscribedTicketID: (ticketID: string) => void;
  setTicketRequestID: (requestId: string, connectionId: string) => void;
  /** Ends the subscription made by a request whose ticket was left before the response came. */
  dropTicketRequest: (requestId: string) => void;
  subscribeToTicket: (ticketID: string) => void;
  /** Does nothing when another ticket has been subscribed since. */
  unsubscribeFromTicket: (ticketID: string) => void;
  getTicketsListRequestID: () => string | null;
  subscribeToTicketListCounter: (viewId: string, filters: TicketFilters) => void;
  resubscribeToTicketListCounter: (viewId: string, filters: TicketFilters) => void;
  unsubscribeTicketListCounter: (viewId: string) => void;
  /** Notifies the other agents. Throws without a connection. */
  notify: (ticketID: string, event: TicketPresence) => void;
  reset: () => void;
  destroy: () => void;
}

export interface FernholtRtmOptions {
  getUrl: () => string;
  /**
   * Null means that nobody is signed in and stops reconnecting until a token is refreshed; a
   * rejection is retried after the login timeout.
   */
  getAccessToken: () => Promise<string | null>;
  getDeviceId: () => string | null;
}

const isSessionMessage = (message: TicketPushMessage | TicketSessionMessage): message is TicketSessionMessage =>
  message.action === "login" || message.action === "ping";

/** The signed-in agent's connection to the help desk. */
export function createFernholtRtm({ getUrl, getAccessToken, getDeviceId }: FernholtRtmOptions): FernholtRtmClient {
  const emitter = createEmitter<FernholtRtmEvents>();
  let socket: JsonSocket | null = null;
  let stopFollowing: (() => void) | undefined;
  let handlers: TicketHandlers | null = null;
  let isInitialized = false;
  let initialization: Promise<void> | null = null;
  let attempt: AbortController | null = null;

  /** Counts connections, so that a slow login can't affect the next connection. */
  let connection = 0;
  let connectionId: string | null = null;
  let ticketID: string | null = null;
  let ticketRequestId: string | null = null;
  let listRequestId: string | null = null;
  let loginTimer: ReturnType<typeof setTimeout> | undefined;
  let beat: Deferred<void> | null = null;

  const send = (request: TicketSocketRequest) => socket?.emit(request);

  /** Nothing is sent before the session is ready; existing subscriptions are sent at login. */
  const sendWhenReady = (request: TicketSocketRequest) => {
    if (connectionId) send(request);
  };
  const counters = createTicketCounters(sendWhenReady);

  const heartbeat = createHeartbeat({
    sendBeat() {
      beat = deferred();
      send({ action: "ping" });
      return beat.promise;
    },
    onConnectionLost: reopen,
  });

  // May run several times for one connection. Raising the counter makes a login that still waits
  // for its token give up: it stored 1, a disconnect makes the counter 2, and the comparison in
  // logIn fails.
  function endConnection(): void {
    connection++;
    connectionId = null;
    ticketRequestId = null;
    listRequestId = null;
    heartbeat.stop();
    eventBus().off(AppEvent.AUTH.REFRESHED, reopen);
    clearTimeout(loginTimer);
  }

  // The socket emits no disconnected event when it is reconnected from this side, so the state is
  // cleared here first. The back-off delays the new connection.
  function reopen(): void {
    endConnection();
    socket?.reconnect();
  }

  async function logIn(): Promise<void> {
    endConnection();
    const current = connection;
    loginTimer = setTimeout(reopen, LOGIN_TIMEOUT);
    // After a failure to get the token, the login timer tries again.
    const token = await getAccessToken().catch(() => undefined);
    if (current !== connection) return;
    if (token) send({ action: "login", payload: { token, deviceID: getDeviceId() } });
    else if (token === null) waitForToken();
  }

  /** Nobody is signed in, so reconnecting is pointless until there is a token again. */
  function waitForToken(): void {
    // This also stops the login timer, which would otherwise reopen the socket after 10 seconds.
    // The listener must be added afterwards, because endConnection removes it.
    endConnection();
    socket?.disconnect();
    eventBus().on(AppEvent.AUTH.REFRESHED, reopen);
  }

  function handleLogin({ payload, error }: TicketSessionMessage & { action: "login" }): void {
    if (!payload) {
      console.warn("Could not log in to the help desk.", error);
      reopen();
      return;
    }
    clearTimeout(loginTimer);
    connectionId = payload.connectionID;
    // The back-off is reset here and not when the socket opens, so a server that accepts
    // connections but refuses logins is retried at growing intervals.
    socket?.markHealthy();
    heartbeat.start();
    // By now connectionId is set, without which sendWhenReady would drop what the counters send.
    // Emitting ready comes last, so its listeners can read the new id.
    if (ticketID) send({ action: "subscribe", target: "tickets", payload: { ID: ticketID } });
    counters.restore();
    emitter.emit("ready");
  }

  function handleResponse(message: TicketPushMessage): void {
    handlers?.responseHandler(message);
    if (message.target === "websocketFilters" && message.action === "subscribe") {
      listRequestId = message.requestID ?? null;
    } else if (message.target === "sources") {
      counters.handleResponse(message);
    }
  }

  function handleMessage(value: unknown): void {
    const message = value as TicketPushMessage | TicketSessionMessage;
    // Session messages are recognised by their action before the type is looked at, so the
    // handlers never see them.
    if (isSessionMessage(message)) {
      if (message.action === "login") handleLogin(message);
      else beat?.resolve();
    } else if (message.type === "response") {
      handleResponse(message);
    } else if (handlers) {
      handlers.pushHandler(message);
    } else {
      console.warn(`Push handler is not set, ${message.action ?? "unknown"} push message not handled`);
    }
  }

  function createSocket(): JsonSocket {
    // Creating the socket doesn't open it. That is left to waitForSocketOpen, after the listeners
    // are in place.
    const created = createJsonSocket(getUrl());
    created.on("connected", logIn);
    created.on("disconnected", endConnection);
    created.on("message", handleMessage);
    stopFollowing = followConnectivity(created, () => {
      // Before the login is answered there is no heartbeat; the login timer watches the connection
      // instead.
      if (connectionId) heartbeat.beat();
    });
    return created;
  }

  function closeSocket(): void {
    // Following stops first, so that a network change can't reopen the socket. Destroying it emits
    // no disconnected event, hence the explicit endConnection.
    stopFollowing?.();
    socket?.destroy();
    socket = null;
    endConnection();
  }

  async function open(newHandlers: TicketHandlers, { signal }: AbortController): Promise<void> {
    handlers = newHandlers;
    // Settled by ready, a reset or the timer, whichever comes first. A reset resolves it so that
    // the attempt doesn't wait out the timer.
    const isReady = deferred();
    const stopWaiting = emitter.on("ready", isReady.resolve);
    signal.addEventListener("abort", () => isReady.resolve());
    const timer = setTimeout(() => isReady.reject(new Error("The help desk doesn't answer.")), LOGIN_TIMEOUT);
    try {
      socket = createSocket();
      await Promise.all([waitForSocketOpen(socket, signal), isReady.promise]);
      // A reset resolves isReady too, so getting here doesn't prove that a login succeeded.
      if (!signal.aborted) isInitialized = true;
    } catch (error) {
      // A reset has already cleaned up, and another attempt may be in progress.
      if (signal.aborted) return;
      closeSocket();
      handlers = null;
      throw error;
    } finally {
      stopWaiting();
      clearTimeout(timer);
    }
  }

  function reset(): void {
    // The abort tells open that its attempt was given up, so its error handling won't close the
    // socket of a newer attempt.
    attempt?.abort();
    attempt = null;
    initialization = null;
    isInitialized = false;
    handlers = null;
    closeSocket();
    ticketID = null;
    counters.clear();
  }

  return {
    async initialize(newHandlers) {
      if (isInitialized) return;
      // Calls made during an attempt share it, and the handlers of the first call stay in use.
      if (!initialization) {
        attempt = new AbortController();
        const current = open(newHandlers, attempt);
        initialization = current;
        // After a reset, a newer attempt may have taken the place of this one and must not be
        // forgotten.
        const forget = () => {
          if (initialization === current) initialization = null;
        };
        current.then(forget, forget);
      }
      await initialization;
    },
    getConnectionId: () => connectionId,
    setSubscribedTicketID(id) {
      // Nothing is sent now, but the next login subscribes to this ticket.
      ticketID = id;
    },
    setTicketRequestID(requestId, requestConnectionId) {
      // The request was made for a connection that has since ended, so its id must not replace the
      // current one.
      if (requestConnectionId !== connectionId) return;
      // Each fetch of a ticket subscribes again, and only the latest subscription counts.
      if (ticketRequestId && ticketRequestId !== requestId) {
        send({ action: "unsubscribe", target: "tickets", requestID: ticketRequestId });
      }
      ticketRequestId = requestId;
    },
    dropTicketRequest: (requestID) => sendWhenReady({ action: "unsubscribe", target: "tickets", requestID }),
    subscribeToTicket(id) {
      ticketID = id;
      sendWhenReady({ action: "subscribe", target: "tickets", payload: { ID: id } });
    },
    unsubscribeFromTicket(id) {
      if (ticketID !== id) return;
      if (ticketRequestId) sendWhenReady({ action: "unsubscribe", target: "tickets", requestID: ticketRequestId });
      // Forgetting the ticket keeps the next login from subscribing to it again.
      ticketID = null;
      ticketRequestId = null;
    },
    getTicketsListRequestID: () => listRequestId,
    subscribeToTicketListCounter: counters.subscribe,
    resubscribeToTicketListCounter: counters.subscribe,
    unsubscribeTicketListCounter: counters.unsubscribe,
    notify(id, event) {
      // A notification isn't kept for the next login as subscriptions are, so the caller has to
      // learn that it wasn't sent.
      if (!connectionId) throw new Error("Socket is not connected.");
      send({ action: "notify", target: "agentActions", payload: { ID: id, event } });
    },
    reset,
    destroy() {
      // A reset alone leaves the ready listeners in place, so the client can be initialized again.
      reset();
      emitter.clear();
    },
    on: emitter.on,
    off: emitter.off,
  };
}
