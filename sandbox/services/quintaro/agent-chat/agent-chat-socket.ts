/*
 * Runs one agent's socket connection. Each message is parsed, logged, possibly disturbed by a
 * planned fault, performed and answered under its own request id. Pushes come from the shared
 * subscription and are filtered by agent, by chat and by the client's wishes. The signed-in agent
 * is the central state: until login sets it, only login and ping work and no shared pushes go out.
 * Closing the socket ends both subscriptions and the agent's entry in `connected`.
 */
import type { IncomingMessage } from "node:http";
import type { WebSocket } from "ws";
import type { SocketError, SocketPush, SocketResponse } from "@/services/agent-chat/socket.types";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { Backend } from "../../../backend";
import { ConnectionCut } from "../../../control/faults";
import { type Fields, getObject, getOptionalObject, getText, getTexts, parseFields } from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import { listVisitors } from "../../../workspace/describe-customer";
import { newId } from "../../../workspace/ids";
import type { SentPush } from "../../../workspace/pushes";
import { canSeeChat } from "../../../workspace/teammates";
import { findAccountOfToken } from "../../service";
import { toWire } from "../../wire";
import type { Actions } from "../actions";
import { findAgent } from "../find-agent";

/**
 * A refusal keeps its type, message and data for the client. Other errors go to the console, and
 * the client gets just a general message.
 */
const toSocketError = (error: unknown): SocketError => {
  if (error instanceof ServiceError) return { type: error.type, message: error.message, data: error.data };
  console.error(error);
  return { type: "internal", message: "The sandbox failed; its console says why" };
};

/** Serves one agent's connection, from its opening to its end. */
export function serveAgentChatSocket(
  backend: Backend,
  actions: Actions,
  socket: WebSocket,
  { headers }: IncomingMessage,
): void {
  const { connected, faults, log, pushes } = backend;
  const sessionId = newId();
  const origin = `http://${headers.host}`;
  // A map holds only the actions themselves, whereas looking a client's name up on the plain
  // object could also find inherited members such as "toString".
  const known = new Map(Object.entries(actions));
  let agent: ConfigurationAgent | undefined;
  let signInId: string | undefined;
  /** The pushes that the client wants; all of them until it says so. */
  let wantedPushes: string[] | undefined;
  /** Pushes wait here while a request is being carried out, since its answer goes first. */
  let waiting: string[] | undefined;

  const write = (message: SocketResponse | SocketPush) => socket.send(toWire(message, origin));
  // A waiting push is turned into text at once, so later changes to its payload don't alter what
  // is sent.
  const queue = (push: SocketPush) => (waiting ? waiting.push(toWire(push, origin)) : write(push));

  // The excluded agent is ruled out first, then anyone missing from the list of recipients; no
  // list means no such limit. A push about a chat in the workspace also needs the agent to be able
  // to see that chat. One without a known chat passes.
  function isMeant({ chatId, agentIds, exceptId }: SentPush, agentId: string): boolean {
    if (exceptId === agentId || agentIds?.includes(agentId) === false) return false;
    const chat = backend.workspace.chats.get(chatId ?? "");
    return !chat || canSeeChat(backend.workspace, agentId, chat);
  }

  const unsubscribe = pushes.subscribe((push) => {
    if (!agent || !isMeant(push, agent.id) || wantedPushes?.includes(push.action) === false) return;
    const { action, payload, cause } = push;
    const message: SocketPush = { type: "push", action, payload };
    // The id goes only to the connection whose request caused the push. Other sessions get the
    // same push without it.
    if (cause?.sessionId === sessionId) message.request_id = cause.requestId;
    queue(message);
  });

  // The end of the sign-in behind this connection logs the agent out but leaves the socket open,
  // so the client can log in again.
  const stopWatchingSignIns = backend.signIns.onSessionEnd((id) => {
    if (!agent || id !== signInId) return;
    agent = undefined;
    write({ type: "push", action: "agent_disconnected", payload: { reason: "access_token_revoked" } });
  });

  function login(payload: Fields): Fields {
    const token = getText(payload, "token").replace(/^Bearer /, "");
    const account = findAccountOfToken(backend, token);
    if (!account) throw new ServiceError("authentication", "The access token is unknown or expired");
    agent = findAgent(backend, account);
    signInId = backend.signIns.findSession(token)?.id;
    connected.set(sessionId, agent.id);
    // Login runs while pushes are held back, so the visitors arrive after the answer to the login.
    queue({ type: "push", action: "incoming_customers", payload: { customers: listVisitors(backend.workspace) } });
    return { agent, license_id: backend.workspace.licenseId };
  }

  // The order of the checks matters: login and ping come before the demand for an agent, while
  // logout, the choice of pushes and the listed actions come after it.
  function perform(action: string, payload: Fields, requestId: string): unknown {
    if (action === "login") return login(payload);
    if (action === "ping") return undefined;
    if (!agent) throw new ServiceError("authentication", "Log in first");
    if (action === "logout") {
      agent = undefined;
      connected.delete(sessionId);
      return undefined;
    }
    if (action === "change_push_notifications") {
      const byVersion = getObject(payload, "pushes");
      // The names of all versions go into one list, so a push wanted under any version is sent. An
      // empty choice silences the shared pushes.
      wantedPushes = Object.keys(byVersion).flatMap((version) => getTexts(byVersion, version));
      return undefined;
    }
    const run = known.get(action);
    if (!run) throw notFound("Action");
    return run(payload, { agent, cause: { sessionId, requestId } });
  }

  async function handle(text: string): Promise<void> {
    const request = parseFields(text);
    const action = getText(request, "action");
    const request_id = getText(request, "request_id");
    log.add({ kind: "socket", name: action, payload: request.payload });
    const response = { type: "response", action, request_id } as const;
    try {
      await faults.disturb(action);
      // Holding back starts only after the awaited fault. From here to the reset nothing is
      // awaited, so two requests on one socket can't mix their held pushes.
      waiting = [];
      write({ ...response, payload: perform(action, getOptionalObject(request, "payload") ?? {}, request_id) ?? {} });
    } catch (error) {
      // A planned cut ends the connection without an answer, as a broken network would.
      if (error instanceof ConnectionCut) return socket.terminate();
      write({ ...response, error: toSocketError(error) });
    }
    // Pushes made before an action failed are still sent, after its error. If the fault itself
    // threw, nothing was held and the list is absent.
    for (const push of waiting ?? []) socket.send(push);
    waiting = undefined;
  }

  socket.on("message", (data) => {
    // Reaches this catch mainly when a message can't be read or lacks its action or request id.
    // There is then no request to answer, so the error goes out as a push.
    handle(String(data)).catch((error: unknown) => {
      write({ type: "push", action: "incoming_error", payload: { error: toSocketError(error) } });
    });
  });
  socket.on("close", () => {
    unsubscribe();
    stopWatchingSignIns();
    connected.delete(sessionId);
  });
}
