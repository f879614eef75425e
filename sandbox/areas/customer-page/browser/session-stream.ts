import { deferred } from "@/foundation/async/promise-utils";
import { createEmitter } from "@/foundation/events/emitter";
import type { SessionUpdate, WidgetSession } from "../widget-session.types";
import { getApiUrl, request } from "./customer-api";

interface StreamEvents {
  session: WidgetSession;
  typing: boolean;
  /** "gone" is final: the service no longer knows the visitor. */
  connection: "connected" | "reconnecting" | "gone";
}

interface OutgoingMessage {
  type: string;
  custom_id: string;
}

/** Follows the visitor's session. Resolves once the first one has arrived. */
export async function openSessionStream() {
  const events = createEmitter<StreamEvents>();
  const first = deferred<SessionUpdate>();
  const source = new EventSource(getApiUrl("updates"));
  source.addEventListener("message", ({ data }) => first.resolve(JSON.parse(data)), { once: true });
  let latest = await first.promise;

  function receive(update: SessionUpdate): void {
    if (update.version < latest.version) return;
    latest = update;
    events.emit("session", update.session);
  }
  source.addEventListener("message", ({ data }) => receive(JSON.parse(data)));
  source.addEventListener("typing", ({ data }) => events.emit("typing", data === "true"));
  source.addEventListener("open", () => events.emit("connection", "connected"));
  source.addEventListener("error", () => {
    events.emit("connection", source.readyState === EventSource.CLOSED ? "gone" : "reconnecting");
  });

  let queue: Promise<unknown> = Promise.resolve();
  /** Runs an action of the visitor. Actions reach the service in the order in which they were made. */
  function act(path: string, body?: object): Promise<void> {
    const done = queue.then(async () => receive(await request<SessionUpdate>(path, body)));
    queue = done.catch(() => undefined);
    return done;
  }

  const onTheirWay = new Set<OutgoingMessage>();
  // The browser finishes this request after the tab has closed, and the service knows the messages by their ids.
  window.addEventListener("pagehide", () => {
    if (onTheirWay.size > 0) request("events", { events: [...onTheirWay] }, { keepalive: true }).catch(console.warn);
  });

  return {
    on: events.on,
    getSession: () => latest.session,
    act,
    /** Sends messages and files, which arrive even if the visitor leaves at once. */
    async deliver(messages: OutgoingMessage[]): Promise<void> {
      for (const message of messages) onTheirWay.add(message);
      try {
        await act("events", { events: messages });
      } finally {
        for (const message of messages) onTheirWay.delete(message);
      }
    },
  };
}

export type SessionStream = Awaited<ReturnType<typeof openSessionStream>>;
