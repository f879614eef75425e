/*
 * Connects one agent's WebSocket to the backend. Each message is parsed, passed through the
 * simulated faults and performed, either as one of the session's own actions or by an endpoint,
 * and then answered under its request id. Changes made anywhere in the backend arrive by
 * subscription, are filtered for this agent and are sent as pushes. While requests are running,
 * pushes wait, so that responses go first. Apart from login and ping, actions need an agent, whom
 * login sets and logout clears.
 */
import type { IncomingMessage } from "node:http";
import type { WebSocket } from "ws";
import { z } from "zod";
import type { SocketActions, SocketError, SocketPush, SocketResponse } from "@/services/agent-chat/socket.types";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { Backend } from "../../core/backend";
import type { Endpoint } from "../../core/endpoint";
import { ConnectionCut } from "../../core/faults";
import { newId } from "../../core/ids";
import type { SentPush } from "../../core/pushes";
import { parse, parseJson, strings } from "../../core/schemas";
import { found, ServiceError, toServiceError } from "../../core/service-error";
import { toWire } from "../../core/wire";
import { authenticateChatAgent, isChatAction } from "../../services/quintaro";
import { listVisitors } from "../customers/describe-customer";
import { arrive, leave } from "../team/availability";
import { followsChat } from "../team/teammates";

const frame = z.object({ action: z.string(), request_id: z.string(), payload: z.unknown().optional() });
const loginPayload = z.object({ token: z.string() });
/** After one about themselves, agents are disconnected. They can't log in again. */
const LOSSES_OF_ACCESS = ["agent_suspended", "agent_deleted"];
/**
 * The keys of the record don't matter, as the lists under them are merged.
 */
const pushSettings = z.object({ pushes: z.record(z.string(), strings) });

function toSocketError(error: unknown): SocketError {
  const { type, message, data } = toServiceError(error);
  return { type, message, data };
}

/** Serves one agent's connection: the session's own actions, and every endpoint declared with `chatAction`. */
export function serveAgentChatSocket(
  backend: Backend,
  endpoints: Endpoint[],
  socket: WebSocket,
  { headers }: IncomingMessage,
): void {
  const { connected, faults, log, pushes } = backend;
  const sessionId = newId();
  const origin = `http://${headers.host}`;
  // In a map, a name such as "constructor" finds nothing, whereas a plain object would return an
  // inherited function.
  const actions = new Map(endpoints.filter(isChatAction).map((action) => [action.socketAction, action]));
  let agent: ConfigurationAgent | undefined;
  let signInId: string | undefined;
  /** The pushes that the client has subscribed to; all of them by default. */
  let wantedPushes: string[] | undefined;
  /** Several requests can arrive in one packet. Pushes wait for the responses to all of them, which go first. */
  const running = new Set<string>();
  // Pushes are kept as finished text, so later changes to the objects in them don't alter what is
  // sent.
  const waiting: string[] = [];

  const write = (message: SocketResponse | SocketPush) => socket.send(toWire(message, origin));
  const queue = (push: SocketPush) => (running.size > 0 ? waiting.push(toWire(push, origin)) : write(push));

  function isRecipient({ chatId, agentIds, exceptId }: SentPush, agentId: string): boolean {
    // Without a list of agents there is no restriction: the comparison with false lets undefined
    // pass.
    if (exceptId === agentId || agentIds?.includes(agentId) === false) return false;
    const chat = backend.workspace.chats.get(chatId ?? "");
    // A push that belongs to no known chat goes to everyone left; otherwise the agent must follow
    // the chat.
    return !chat || followsChat(backend.workspace, agentId, chat);
  }

  const unsubscribe = pushes.subscribe((push) => {
    if (!agent || !isRecipient(push, agent.id) || wantedPushes?.includes(push.action) === false) return;
    const { action, payload, cause } = push;
    const message: SocketPush = { type: "push", action, payload };
    // Only the connection whose request caused the push gets the id; the same agent's other
    // connections don't.
    if (cause?.sessionId === sessionId) message.request_id = cause.requestId;
    queue(message);
    if (LOSSES_OF_ACCESS.includes(action) && (payload as { id: string }).id === agent.id) socket.close();
  });

  /** Whoever signs out on one device may still be signed in on another. */
  function logout(): void {
    const leaver = agent;
    agent = undefined;
    // This connection must be gone from the map before the next line looks for others of the same
    // agent.
    connected.delete(sessionId);
    if (leaver && ![...connected.values()].includes(leaver.id)) leave(backend, leaver);
  }

  const stopWatchingSignIns = backend.signIns.onSessionEnd((id) => {
    if (!agent || id !== signInId) return;
    logout();
    // Written directly, since the agent has just been cleared and the subscription above would
    // drop it.
    write({ type: "push", action: "agent_disconnected", payload: { reason: "access_token_revoked" } });
  });

  function login(payload: unknown): SocketActions["login"]["response"] {
    // Nothing would end the session of a connection that has closed during a slow login.
    if (socket.readyState !== socket.OPEN) throw new ConnectionCut();
    const token = parse(loginPayload, payload).token.replace(/^Bearer /, "");
    // A refused token throws before the assignment, so an agent who was logged in stays so.
    agent = authenticateChatAgent(backend, token).agent;
    signInId = backend.signIns.findSession(token)?.id;
    connected.set(sessionId, agent.id);
    arrive(backend, agent);
    // The login itself is still running, so this goes out after its response.
    queue({ type: "push", action: "incoming_customers", payload: { customers: listVisitors(backend.workspace) } });
    return { agent, license_id: backend.workspace.licenseId };
  }

  function perform(action: string, payload: unknown, requestId: string): unknown {
    // Login and ping come before the check for an agent, as they must work without one.
    if (action === "login") return login(payload);
    if (action === "ping") return undefined;
    if (!agent) throw new ServiceError("authentication", "Log in first");
    if (action === "logout") return logout();
    if (action === "change_push_notifications") {
      // The new list replaces the old one. An empty record gives an empty list, and then no pushes
      // are sent at all.
      wantedPushes = Object.values(parse(pushSettings, payload).pushes).flat();
      return undefined;
    }
    return found(actions.get(action), "Action").run(backend, { agent, cause: { sessionId, requestId } }, payload);
  }

  async function handle(text: string): Promise<void> {
    // Parsing stands outside the try block: without a valid frame there is no request id to
    // answer, so the caller sends an error push instead.
    const { action, request_id, payload } = parse(frame, parseJson(text));
    log.add({ kind: "socket", name: action, payload });
    const response = { type: "response", action, request_id } as const;
    try {
      const result = await faults.disturb({ name: action }, () => {
        // Marked as running only after any simulated delay, so a slow request doesn't hold up
        // pushes while it waits.
        running.add(request_id);
        return perform(action, payload ?? {}, request_id);
      });
      write({ ...response, payload: result ?? {} });
    } catch (error) {
      // A simulated cut ends the connection without a response, as a real one would.
      if (error instanceof ConnectionCut) return socket.terminate();
      write({ ...response, error: toSocketError(error) });
    }
    running.delete(request_id);
    // The last of several requests releases the pushes, in the order they came; splice empties the
    // list as it hands them over.
    if (running.size === 0) for (const push of waiting.splice(0)) socket.send(push);
  }

  socket.on("message", (data) => {
    handle(String(data)).catch((error: unknown) => {
      write({ type: "push", action: "incoming_error", payload: { error: toSocketError(error) } });
    });
  });
  socket.on("close", () => {
    // Without these two, the backend would keep calling into a connection that is gone.
    unsubscribe();
    stopWatchingSignIns();
    connected.delete(sessionId);
  });
}
