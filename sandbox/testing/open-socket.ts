/*
 * Gives a test a logged-in WebSocket client for a running sandbox. Incoming messages are parsed
 * and kept in one array, and each arrival makes the pending waits search it again. Requests are
 * matched to responses by request id, and the login goes the same way before the socket is handed
 * over.
 */
import { onTestFinished } from "vitest";
import { WebSocket } from "ws";
import type { SocketMessage } from "@/services/agent-chat/socket.types";
import type { TestSandbox } from "./start-sandbox";

interface TestSocket {
  /** Everything that has come in, oldest first. */
  messages: SocketMessage[];
  send: (action: string, payload?: unknown, requestId?: string) => void;
  sendText: (text: string) => void;
  /** The next message that fits, also one that has come already. */
  waitFor: (fits: (message: SocketMessage) => boolean) => Promise<SocketMessage>;
  /** Sends a request and waits for its response. */
  ask: (action: string, payload?: unknown, requestId?: string) => Promise<SocketMessage>;
  closed: Promise<number>;
}

/** Opens the agent-chat socket and logs the teammate in. */
export async function openSocket({ origin, signIn }: TestSandbox, email?: string): Promise<TestSocket> {
  const socket = new WebSocket(`${origin.replace("http", "ws")}/services/quintaro/v3.5/agent/rtm/ws?region=eu`);
  onTestFinished(() => socket.terminate());
  const messages: SocketMessage[] = [];
  const listeners = new Set<() => void>();
  socket.on("message", (data) => {
    messages.push(JSON.parse(String(data)));
    for (const listener of [...listeners]) listener();
  });
  // Listens before the socket opens, so an early close isn't missed.
  const closed = new Promise<number>((resolve) => socket.on("close", resolve));
  await new Promise((resolve, reject) => socket.on("open", resolve).on("error", reject));

  // Messages stay in the array, so waiting twice with the same test gives the same, oldest match.
  // There is no timeout: without a match the promise stays pending.
  const waitFor: TestSocket["waitFor"] = (fits) =>
    new Promise((resolve) => {
      const check = () => {
        const message = messages.find(fits);
        if (!message) return;
        listeners.delete(check);
        resolve(message);
      };
      // Added before the first check, which can then remove it again if the message is already
      // there.
      listeners.add(check);
      check();
    });
  const sendText = (text: string) => socket.send(text);
  const send: TestSocket["send"] = (action, payload, requestId = `request ${messages.length} ${action}`) =>
    sendText(JSON.stringify({ action, request_id: requestId, payload }));
  // The default id counts the messages received: after three, a login is `request 3 login`. Equal
  // actions sent with no message in between need ids of their own. Any response with the id
  // settles the wait, whatever it says.
  const ask: TestSocket["ask"] = (action, payload, requestId = `request ${messages.length} ${action}`) => {
    send(action, payload, requestId);
    return waitFor((message) => message.type === "response" && message.request_id === requestId);
  };

  await ask("login", { token: await signIn(email), application: { name: "tests", version: "1.0.0" } });
  return { messages, send, sendText, waitFor, ask, closed };
}
