import { createBackoff, type Deferred, deferred, sleep } from "@/foundation/async/promise-utils";
import { newRequestId } from "@/foundation/async/request-id";
import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { isFinal } from "@/foundation/http/api-error";
import { AgentChatApiErrorType } from "../agent-chat/agent-chat-api.error";
import type { SocketAction, SocketActions, SocketMessage, SocketPush } from "../agent-chat/socket.types";
import { followConnectivity } from "./follow-connectivity";
import { createHeartbeat } from "./heartbeat";
import { createJsonSocket, type JsonSocket } from "./json-socket";
import { createPendingRequests } from "./pending-requests";
import { ReadyState } from "./reconnecting-socket";
import { getRetryDelay } from "./retry-delay";
import { RtmActionError } from "./rtm-action.error";
import { createRtmStatusService, type RtmStatusService } from "./rtm-status-service";
import { waitForSocketOpen } from "./wait-for-socket-open";

const APPLICATION = { name: "Ruxo App", version: "1.0.0" };
const ACTION_TIMEOUT = 10_000;
const LOGOUT_TIMEOUT = 3000;
const MAX_RETRIES = 3;
/** A user without chat access may be granted it at any time, but hardly within seconds. */
const DELAY_WITHOUT_ACCESS = 5 * 60_000;

interface RtmEvents {
  push: SocketPush;
  /** The agent is signed in on a new connection; pushes may have been missed before it. */
  ready: undefined;
  /** The agent has no access to chats. The login is repeated, but not soon. */
  refused: undefined;
}

export interface SendOptions {
  /** A push that results from this action carries it as well. */
  requestId?: string;
  /** Soon retries an action that was lost or temporarily rejected. Only for idempotent actions. */
  enableRetry?: boolean;
}

export interface AgentChatRtmClient extends Pick<Emitter<RtmEvents>, "on" | "off"> {
  /** Opens the socket and keeps it open. Rejects on timeout, but keeps trying. */
  connect: (signal?: AbortSignal) => Promise<void>;
  /** Always settles: with the response, or with an `RtmActionError`. */
  send: <Action extends SocketAction>(
    action: Action,
    payload: SocketActions[Action]["request"],
    options?: SendOptions,
  ) => Promise<SocketActions[Action]["response"]>;
  isLoggedIn: () => boolean;
  logout: () => Promise<void>;
  /** Closes the connection and opens it again, at once unless a delay is given. */
  reconnect: (delay?: number) => void;
  /** Ends the session and keeps the listeners, for a session that may follow. */
  disconnect: () => void;
  destroy: () => void;
  getStatusService: () => RtmStatusService;
}

export interface AgentChatRtmOptions {
  getUrl: () => string;
  getAccessToken: () => Promise<string | null>;
  actionTimeout?: number;
  heartbeat?: { interval: number; timeout: number };
}

/** The session has expired, or another tab has signed out. */
class SessionEndedError extends Error {
  override name = "SessionEndedError";
}

const hasErrorType = (error: unknown, type: string): boolean =>
  error instanceof RtmActionError && error.errorType === type;

const isSessionEnd = (error: unknown): boolean =>
  error instanceof SessionEndedError || hasErrorType(error, AgentChatApiErrorType.Authentication);

/** The signed-in agent's connection to the agent-chat service. */
export function createAgentChatRtm(options: AgentChatRtmOptions): AgentChatRtmClient {
  const { getUrl, getAccessToken, actionTimeout = ACTION_TIMEOUT } = options;
  const emitter = createEmitter<RtmEvents>();
  const requests = createPendingRequests();
  const status = createRtmStatusService({ getReadyState: () => socket?.getReadyState() ?? ReadyState.CLOSED });
  const heartbeat = createHeartbeat({
    ...options.heartbeat,
    sendBeat: () => send("ping", undefined),
    onConnectionLost() {
      status.markHeartbeatUnhealthy();
      reopen((current) => current.reconnect());
    },
  });

  let socket: JsonSocket | null = null;
  let stopFollowing: (() => void) | undefined;
  let isLoggedIn = false;
  /** Counts connections, so that a slow login can't affect the next connection. */
  let connection = 0;
  /** The page is in use before it is connected, and what is sent until its first login waits for that. */
  let firstLogin: Deferred<void> | undefined = deferred();

  function endStart(): void {
    firstLogin?.resolve();
    firstLogin = undefined;
  }

  function endSession(): void {
    connection++;
    isLoggedIn = false;
    heartbeat.stop();
    requests.failAll(new Error("Socket is not connected."));
    status.handleDisconnection();
  }

  function reopen(open: (current: JsonSocket) => void): void {
    if (!socket) return;
    socket.disconnect();
    endSession();
    open(socket);
  }

  /** A token that another tab has replaced meanwhile may be refused, and the next login uses the new one. */
  async function announceSessionEnd(refused: string | null): Promise<void> {
    if (refused && (await getAccessToken().catch(() => refused)) !== refused) return;
    eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url: "login" });
  }

  async function logIn(): Promise<void> {
    const current = ++connection;
    let token: string | null = null;
    status.updateStatus();
    try {
      token = await getAccessToken();
      if (current !== connection) return;
      if (!token) throw new SessionEndedError("There is no access token to log in with.");
      await sendOnce("login", { token, application: APPLICATION }, newRequestId());
    } catch (error) {
      if (current !== connection) return;
      console.warn("Could not log in to the agent chat.", error);
      status.setReconnecting(false);
      if (hasErrorType(error, AgentChatApiErrorType.Authorization)) {
        status.pause();
        endStart();
        reopen((closed) => closed.reconnect(DELAY_WITHOUT_ACCESS));
        emitter.emit("refused");
        return;
      }
      if (isSessionEnd(error)) await announceSessionEnd(token);
      if (current !== connection) return;
      return reopen((closed) => closed.reconnect(getRetryDelay(error)));
    }
    if (current !== connection) return;
    isLoggedIn = true;
    socket?.markHealthy();
    status.resetActionResults();
    status.markLoggedIn();
    heartbeat.start();
    endStart();
    emitter.emit("ready");
  }

  function handleMessage(value: unknown): void {
    const message = value as SocketMessage;
    if (message.type === "response") requests.settle(message);
    else emitter.emit("push", message);
  }

  function createSocket(): JsonSocket {
    const created = createJsonSocket(getUrl());
    created.on("connected", logIn);
    created.on("disconnected", () => {
      endSession();
      // The attempt is over. The next one may be a minute away, and the agent must be able to ask for it sooner.
      status.setReconnecting(false);
    });
    // What has failed during an outage tells nothing about a connection that has outlasted it.
    created.on("connection_recovered", status.resetActionResults);
    created.on("message", handleMessage);
    stopFollowing = followConnectivity(created, () => {
      if (isLoggedIn) heartbeat.beat();
    });
    return created;
  }

  async function sendOnce<Action extends SocketAction>(
    action: Action,
    payload: SocketActions[Action]["request"],
    requestId: string,
  ): Promise<SocketActions[Action]["response"]> {
    const response = requests.add(requestId, action === "logout" ? LOGOUT_TIMEOUT : actionTimeout);
    try {
      if (!socket || (!isLoggedIn && action !== "login")) throw new Error("Socket is not connected.");
      socket.emit({ action, request_id: requestId, payload });
    } catch (failure) {
      requests.fail(requestId, failure instanceof Error ? failure : new Error(String(failure)));
    }
    return response as Promise<SocketActions[Action]["response"]>;
  }

  const send: AgentChatRtmClient["send"] = async (
    action,
    payload,
    { requestId = newRequestId(), enableRetry = false } = {},
  ) => {
    if (firstLogin) await Promise.race([firstLogin.promise, sleep(actionTimeout)]);
    const backoff = createBackoff();
    const retriesEndAt = Date.now() + actionTimeout;
    for (let retries = 0; ; retries++) {
      try {
        const response = await sendOnce(action, payload, requestId);
        status.recordActionSuccess();
        return response;
      } catch (error) {
        // Otherwise the request was at fault, not the service.
        const hasFailed = !isFinal(error);
        if (hasFailed) status.recordActionFailure();
        else status.recordActionSuccess();
        if (!enableRetry || !hasFailed || retries === MAX_RETRIES) throw error;
        const requestedDelay = getRetryDelay(error);
        const delay = requestedDelay ?? backoff.duration();
        // The action may be done, and others have gone on: a customer may have written again in the chat that it closes.
        if (requestedDelay === undefined && Date.now() + delay > retriesEndAt) throw error;
        await sleep(delay);
      }
    }
  };

  function disconnect(): void {
    stopFollowing?.();
    socket?.destroy();
    socket = null;
    endSession();
    status.pause();
  }

  return {
    connect(signal) {
      status.resume();
      socket ??= createSocket();
      return waitForSocketOpen(socket, signal);
    },
    send,
    isLoggedIn: () => isLoggedIn,
    async logout() {
      await sendOnce("logout", undefined, newRequestId());
    },
    reconnect(delay) {
      if (!socket) return;
      status.setReconnecting(true);
      reopen((closed) => (delay ? closed.reconnect(delay) : closed.connect()));
    },
    disconnect,
    destroy() {
      disconnect();
      emitter.clear();
      status.destroy();
    },
    getStatusService: () => status,
    on: emitter.on,
    off: emitter.off,
  };
}
