/*
 * Listens to the events of a sign-in session over an event stream and passes them to the caller.
 * The connection ends through a final event, the caller's signal, the returned function or a
 * failure, and only the last is reported as a transport error.
 */
import { noop } from "@/foundation/async/noop";
import { getConfig } from "@/foundation/config/config.instance";
import { NetworkError } from "@/foundation/http/api-error";
import { openEventStream } from "@/foundation/http/event-stream";
import { pathSegment } from "@/foundation/http/join-url";
import { parseJsonSafe } from "@/foundation/storage/json";
import type { FlowSessionEvent, FlowToken } from "./integration-flows.types";

interface FlowSessionHandlers {
  onEvent: (event: FlowSessionEvent) => void;
  /** The connection is gone. The session itself goes on, and can be opened again. */
  onTransportError: (error: unknown) => void;
  signal: AbortSignal;
}

/**
 * Checks only that a type is present, so handlers can still meet types they don't know.
 */
const isEvent = (value: unknown): value is FlowSessionEvent =>
  typeof value === "object" && value !== null && "type" in value;

/** Follows a sign-in until it is completed or cancelled. Returns a function that closes the connection. */
export function openFlowSession({ session_id, token }: FlowToken, handlers: FlowSessionHandlers): () => void {
  const { onEvent, onTransportError, signal } = handlers;
  // Without this, a caller that has already given up would still open a connection.
  if (signal.aborted) return noop;
  const connection = new AbortController();
  const close = () => connection.abort();
  const url = `${getConfig().api.integrationFlows}flow-sessions/${pathSegment(session_id)}`;

  // Stays silent after a deliberate close, so an abort never looks like a lost connection. Closing
  // first also means the error is reported at most once.
  function fail(error: unknown): void {
    if (connection.signal.aborted || signal.aborted) return;
    close();
    onTransportError(error);
  }

  openEventStream(`${url}?${new URLSearchParams({ token })}`, {
    signal: AbortSignal.any([signal, connection.signal]),
    onMessage({ data }) {
      const event = parseJsonSafe<unknown>(data);
      if (!isEvent(event)) return;
      // Closed before the handler runs, so the end of the stream that follows is not taken for a
      // failure.
      if (event.type === "complete" || event.type === "cancel") close();
      onEvent(event);
    },
  }).then(() => fail(new NetworkError("The flow session has ended early")), fail);
  return close;
}
