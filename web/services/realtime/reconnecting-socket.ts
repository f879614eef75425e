import { createBackoff } from "@/foundation/async/promise-utils";

/** Same values as `WebSocket.readyState`, except that a closing socket counts as closed. */
export const ReadyState = { CONNECTING: 0, OPEN: 1, CLOSED: 3 } as const;
export type ReadyState = (typeof ReadyState)[keyof typeof ReadyState];

interface SocketCallbacks {
  onConnected: () => void;
  /** Called after an unexpected close; the socket is already reconnecting. */
  onDisconnected: (event: CloseEvent) => void;
  onMessage: (data: unknown) => void;
  onError: (event: Event) => void;
}

export interface ReconnectingSocket {
  connect: () => void;
  /** Closes the socket and opens it again after the delay and the next step of the back-off. */
  reconnect: (delay?: number) => void;
  disconnect: () => void;
  /** Resets the back-off. An open socket may still be unusable, so the caller decides when it is healthy. */
  markHealthy: () => void;
  destroy: () => void;
  emit: (text: string) => void;
  getReadyState: () => ReadyState;
}

/** Creates a socket that reconnects after every close, with exponential back-off. */
export function createReconnectingSocket(url: string, callbacks: SocketCallbacks): ReconnectingSocket {
  const backoff = createBackoff({ min: 750, max: 60_000, jitter: 1 });
  let socket: WebSocket | null = null;
  let state: ReadyState = ReadyState.CLOSED;
  let reopenTimer: ReturnType<typeof setTimeout> | undefined;

  function open(): void {
    state = ReadyState.CONNECTING;
    const opened = new WebSocket(url);
    socket = opened;
    const whileCurrent =
      <Argument>(handle: (event: Argument) => void) =>
      (event: Argument) => {
        if (socket === opened) handle(event);
      };
    opened.addEventListener(
      "open",
      whileCurrent(() => {
        state = ReadyState.OPEN;
        callbacks.onConnected();
      }),
    );
    opened.addEventListener(
      "close",
      whileCurrent((event: CloseEvent) => {
        reconnect();
        callbacks.onDisconnected(event);
      }),
    );
    opened.addEventListener(
      "message",
      whileCurrent((event: MessageEvent) => callbacks.onMessage(event.data)),
    );
    opened.addEventListener("error", whileCurrent(callbacks.onError));
  }

  function disconnect(): void {
    clearTimeout(reopenTimer);
    state = ReadyState.CLOSED;
    const closed = socket;
    socket = null;
    closed?.close();
  }

  function reconnect(delay = 0): void {
    disconnect();
    const wait = delay + backoff.duration();
    if (wait === 0) open();
    else reopenTimer = setTimeout(open, wait);
  }

  return {
    connect() {
      if (state !== ReadyState.CLOSED) throw new Error("Socket is already open or connecting.");
      clearTimeout(reopenTimer);
      open();
    },
    reconnect,
    disconnect,
    markHealthy: backoff.reset,
    destroy: disconnect,
    emit(text) {
      if (!socket || state !== ReadyState.OPEN) {
        console.warn("WebSocket is not connected.");
        throw new Error("Socket is not connected.");
      }
      socket.send(text);
    },
    getReadyState: () => state,
  };
}
