/*
 * Adds JSON, events and a liveness check to a reconnecting socket. Incoming text is parsed and
 * passed on as message events, and opening or certain closes are also announced on the event bus.
 * When the page comes back online, an open socket must receive something within the liveness
 * window, or it is replaced. Reconnecting and the back-off are left to the underlying socket.
 */
import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { logError } from "@/foundation/observability/log-error";
import { ConnectionStatus, ConnectivityEvent, connectivityMonitor } from "./connectivity-monitor";
import { createReconnectingSocket, ReadyState, type ReconnectingSocket } from "./reconnecting-socket";
import { createTimeoutGuard } from "./timeout-guard";

const LIVENESS_WINDOW = 2000;
/** Normal closure and protocol error: what a server or a proxy that goes away sends. */
const CONNECTION_ERROR_CODES = [1000, 1002];

interface JsonSocketEvents {
  connected: undefined;
  disconnected: undefined;
  message: unknown;
  error: Event;
  /** The page was offline, but the socket stayed connected. */
  connection_recovered: undefined;
  connection_unstable: undefined;
}

export interface JsonSocket extends Omit<ReconnectingSocket, "emit">, Pick<Emitter<JsonSocketEvents>, "on" | "off"> {
  emit: (value: unknown) => void;
}

/** A reconnecting socket that speaks JSON and notices when its connection is dead without having been closed. */
export function createJsonSocket(url: string): JsonSocket {
  const liveness = createTimeoutGuard(LIVENESS_WINDOW);
  // Rethrowing lets an exception from a message listener reach the catch in onMessage, where it is
  // logged with the raw data.
  const emitter = createEmitter<JsonSocketEvents>((error) => {
    throw error;
  });

  const socket = createReconnectingSocket(url, {
    onConnected() {
      eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_RECOVERED, {});
      emitter.emit("connected");
    },
    onDisconnected({ code, reason }) {
      // The socket is already reconnecting, so a check still running must not make it reconnect
      // again.
      liveness.cancel();
      emitter.emit("disconnected");
      if (!CONNECTION_ERROR_CODES.includes(code)) return;
      const error = new Error(`WebSocket connection was closed, code: ${code}, reason: ${reason}`);
      eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error });
    },
    onMessage(data) {
      // Any incoming message proves that the connection works, even one that can't be parsed.
      liveness.resolve();
      try {
        emitter.emit("message", JSON.parse(String(data)));
      } catch (error) {
        logError(`Failed to handle WebSocket message. Raw data: ${JSON.stringify(data)}`, error);
      }
    },
    onError: (event) => emitter.emit("error", event),
  });

  async function checkLiveness(): Promise<void> {
    try {
      await liveness.run();
    } catch {
      // Reconnecting from this side doesn't trigger onDisconnected, so the event is emitted here
      // by hand.
      socket.reconnect();
      emitter.emit("disconnected");
      return;
    }
    emitter.emit("connection_recovered");
  }

  function handleConnectionStatus(status: ConnectionStatus): void {
    // A socket that isn't open has no connection to check; its back-off brings it back.
    if (socket.getReadyState() !== ReadyState.OPEN) return;
    if (status === ConnectionStatus.Online) return void checkLiveness();
    // Silence is to be expected while offline, so it must not count against the connection.
    liveness.cancel();
    emitter.emit("connection_unstable");
  }

  const stopFollowing = connectivityMonitor().on(ConnectivityEvent.ConnectionStatusChanged, handleConnectionStatus);

  return {
    connect: socket.connect,
    markHealthy: socket.markHealthy,
    getReadyState: socket.getReadyState,
    on: emitter.on,
    off: emitter.off,
    emit: (value) => socket.emit(JSON.stringify(value)),
    disconnect() {
      liveness.cancel();
      socket.disconnect();
    },
    reconnect(delay) {
      // A check begun on the old connection must not time out on the new one.
      liveness.cancel();
      socket.reconnect(delay);
    },
    destroy() {
      liveness.cancel();
      socket.destroy();
      stopFollowing();
    },
  };
}
