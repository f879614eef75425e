/*
 * Carries calls, their responses and events between two windows, independent of how messages are
 * posted. The connecting code passes in `post` and feeds incoming messages to `receive`. `request`
 * stores a promise under an id, and the response with the same id settles it. Until `open` is
 * called, only responses are handled, which is enough for the handshake. After `close`, open and
 * new requests fail with the code DESTROYED.
 */
import { noop } from "../async/noop";
import { type Deferred, deferred } from "../async/promise-utils";
import { createEmitter } from "../events/emitter";
import {
  type CallData,
  createFailure,
  decodeFailure,
  type EmitData,
  encodeFailure,
  type FrameMessage,
  type ResponseData,
} from "./frame-message";

/** The functions that the other side may call, and the data that it gets with the handshake. */
export type FrameModel = Record<string, unknown>;

export interface FrameConnection<Data = unknown> {
  /** Runs a function of the other side. There is no time limit. */
  call: <Result = unknown>(method: string, ...args: unknown[]) => Promise<Result>;
  emit: (event: string, arg?: unknown) => void;
  on: (event: string, handler: (arg: unknown) => void) => void;
  off: (event: string, handler: (arg: unknown) => void) => void;
  /** What the other side sent with its handshake. */
  data: Data;
  destroy: () => void;
}

/** The members of a model that can be posted. */
export function getModelData(model: FrameModel): Record<string, unknown> {
  // Functions have to be left out, because `postMessage` throws on a value that it can't clone.
  return Object.fromEntries(Object.entries(model).filter(([, member]) => typeof member !== "function"));
}

interface ChannelOptions {
  post: (message: Pick<FrameMessage, "type" | "data" | "request">) => void;
  nextRequest: () => number;
  model: FrameModel;
}

/** Handles the calls, responses and events of one connection. The protocol is symmetric once connected. */
export function createFrameChannel({ post, nextRequest, model }: ChannelOptions) {
  // Open requests by id. The key `null` belongs to the parent's handshake.
  const pending = new Map<number | null, Deferred<unknown>>();
  const events = createEmitter<Record<string, unknown>>();
  let connection: FrameConnection | undefined;
  let isClosed = false;

  function request(type: FrameMessage["type"], data?: unknown, id: number | null = nextRequest()): Promise<unknown> {
    if (isClosed) return Promise.reject(createFailure("Destroyed.", "DESTROYED"));
    // A repeated handshake has the same id and shares the first one's promise, so a reply to
    // either of them settles it.
    const answer = pending.get(id) ?? deferred<unknown>();
    pending.set(id, answer);
    // Posting throws at once if an argument can't be cloned, such as a function. No response would
    // ever come, so the entry is removed and the caller gets the error.
    try {
      post({ type, data, request: id });
    } catch (error) {
      pending.delete(id);
      answer.reject(error);
    }
    return answer.promise;
  }

  function settle(id: number | null, response: ResponseData): void {
    // A second response to the same request finds no entry and has no effect.
    const answer = pending.get(id);
    pending.delete(id);
    if (response.error) answer?.reject(decodeFailure(response.result));
    else answer?.resolve(response.result);
  }

  async function serve(call: FrameMessage): Promise<void> {
    // The copied call carries its request id, by which the other side finds the waiting promise.
    const respond = (data: ResponseData) => post({ ...call, type: "response", data });
    try {
      const { method, args } = call.data as CallData;
      // Only own members count, so names like `toString` can't reach inherited functions.
      const operation = Object.hasOwn(model, method) ? model[method] : undefined;
      if (typeof operation !== "function") throw new Error(`There is no method "${method}".`);
      // Stays inside the `try`, so a result that can't be cloned is answered with a failure
      // instead of leaving the caller waiting.
      respond({ error: false, result: await operation.apply(connection, args) });
    } catch (failure) {
      respond(encodeFailure(failure));
    }
  }

  return {
    request,
    /** Starts accepting the other side's calls and events. Earlier ones are dropped. */
    open<Data, Owner extends { destroy: () => void }>(data: Data, owner: Owner): FrameConnection<Data> & Owner {
      const opened = {
        call: <Result>(method: string, ...args: unknown[]) => request("call", { method, args }) as Promise<Result>,
        emit(event: string, arg?: unknown) {
          // Nobody waits for an event, so after closing it is dropped silently, while a call is
          // rejected.
          if (!isClosed) post({ type: "emit", data: { event, arg } });
        },
        on: (event: string, handler: (arg: unknown) => void) => void events.on(event, handler),
        off: events.off,
        data,
        ...owner,
      };
      // From here on calls and events are accepted, and the model's functions get this object as
      // `this`.
      connection = opened;
      return opened;
    },
    receive(message: FrameMessage): void {
      try {
        // Comes before the check for a connection, because the reply to the handshake arrives
        // while there is none.
        if (message.type === "response") settle(message.request ?? null, message.data as ResponseData);
        if (!connection) return;
        // Fails only if even the failure can't be posted, and then there is nothing left to send.
        if (message.type === "call") serve(message).catch(noop);
        if (message.type === "emit") {
          const { event, arg } = message.data as EmitData;
          events.emit(event, arg);
        }
      } catch (error) {
        console.warn("Unreadable message between frames:", error);
      }
    },
    close(): void {
      // Set before the open requests are rejected, so a caller that reacts with a new call is
      // refused as well.
      isClosed = true;
      connection = undefined;
      for (const answer of pending.values()) answer.reject(createFailure("Destroyed.", "DESTROYED"));
      pending.clear();
    },
  };
}
