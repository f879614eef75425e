/*
 * Lets connection, error, abort and a time limit race to settle one promise, then removes the
 * listeners and the timer whichever of them won.
 */
import type { JsonSocket } from "./json-socket";
import { ReadyState } from "./reconnecting-socket";

const LIMIT = 3000;

/** Opens the socket if need be. Giving up doesn't stop the attempt itself. */
export async function waitForSocketOpen(socket: JsonSocket, signal?: AbortSignal): Promise<void> {
  // A signal that has already been aborted fires no further event, so the listener below would
  // miss it.
  if (signal?.aborted) throw new Error("Connection cancelled");
  if (socket.getReadyState() === ReadyState.OPEN) return;

  const cleanups: (() => void)[] = [];
  try {
    await new Promise<void>((resolve, reject) => {
      const cancel = () => reject(new Error("Connection cancelled"));
      signal?.addEventListener("abort", cancel);
      const timer = setTimeout(() => reject(new Error(`Connection timeout after ${LIMIT}ms`)), LIMIT);
      cleanups.push(
        socket.on("connected", resolve),
        socket.on("error", (error) => reject(new Error(`WebSocket error: ${error}`))),
        () => signal?.removeEventListener("abort", cancel),
        () => clearTimeout(timer),
      );
      // Connects only after the listeners are in place, so no event is missed.
      if (socket.getReadyState() === ReadyState.CLOSED) socket.connect();
    });
  } finally {
    for (const cleanup of cleanups) cleanup();
  }
}
