import type { RtmPushes } from "@/services/push/push.types";

/** The socket request that caused a push; its own session gets the request id with the push. */
export interface Cause {
  sessionId: string;
  requestId: string;
}

export interface Audience {
  /** The chat that the push is about: only who may see it gets the push. */
  chatId?: string;
  /** The only agents who get it. */
  agentIds?: string[];
  /** Who is left out, since they did it themselves. */
  exceptId?: string;
  cause?: Cause;
}

export interface SentPush extends Audience {
  action: string;
  payload: unknown;
}

type Listener = (push: SentPush) => void;

/** Broadcasts changes of the workspace to the open agent chat sockets. */
export interface Pushes {
  send: <Action extends keyof RtmPushes>(action: Action, payload: RtmPushes[Action], audience?: Audience) => void;
  /** Returns the function that ends the subscription. */
  subscribe: (listener: Listener) => () => void;
}

export function createPushes(): Pushes {
  const listeners = new Set<Listener>();
  return {
    send(action, payload, audience) {
      for (const listener of [...listeners]) listener({ action, payload, ...audience });
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
