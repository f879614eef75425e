/*
 * Waits for one usable window message and passes it to a callback as an authorization or a
 * described error. An answer and a timeout both go through `stop`, which removes the handler and
 * the timer together, so a wait ends once. While one wait is on, a further `start` does nothing.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { type Authorization, type AuthorizationError, describeError, readAuthorization } from "./authorization";

type ListenerCallback = (error: AuthorizationError | "timeout" | null, authorization?: Authorization) => void;

interface ServiceMessage {
  data?: Record<string, unknown>;
  error?: AuthorizationError;
}

function readMessage(message: unknown): ServiceMessage {
  return typeof message === "object" && message !== null ? message : {};
}

/** Waits for the window message that carries the accounts service's response from a popup or frame. */
export function createMessageListener(serverUrl: string) {
  const origins = [serverUrl, getConfig().auth.alternateServerUrl].map((url) => new URL(url).origin);
  let stopListening: (() => void) | null = null;

  const stop = () => {
    stopListening?.();
    stopListening = null;
  };

  return {
    start(timeout: number | null, callback?: ListenerCallback): void {
      if (stopListening) return;
      const onMessage = (event: MessageEvent) => {
        if (!origins.includes(event.origin)) return;
        const { data, error } = readMessage(event.data);
        // A message from an accepted origin that has neither field is unrelated, and the wait goes
        // on.
        if (!data && !error) return;
        // Stopping comes before the callback, so the callback can already start a new wait.
        stop();
        if (!callback) throw new Error("Listener callback is not set");
        if (error) callback(describeError(error));
        else if (data) callback(null, readAuthorization(data));
      };
      const timer =
        timeout === null
          ? undefined
          : setTimeout(() => {
              stop();
              callback?.("timeout");
            }, timeout);
      window.addEventListener("message", onMessage);
      stopListening = () => {
        clearTimeout(timer);
        window.removeEventListener("message", onMessage);
      };
    },
    stop,
  };
}
