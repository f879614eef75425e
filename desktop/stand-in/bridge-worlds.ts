/**
 * These functions are serialized and run in the page, so they must be self-contained. `linkWorlds` connects the page's
 * main world with the bridge script's isolated world, which share the document but no objects. Functions and promises
 * stay on their side; the other side gets a proxy.
 */
type Packed = { value?: unknown } | { function: number } | { promise: number };
/**
 * A `call` is answered by a `return` with the same `reply` number. If the result is a promise, a
 * `settle` or `reject` with that number follows later.
 */
type Message =
  | { kind: "expose"; name: string; members: Record<string, Packed> }
  | { kind: "call"; target: number; reply: number; parameters: Packed[] }
  | { kind: "return" | "settle" | "reject"; reply: number; result: Packed };

/**
 * Each world runs this with the same two event names in swapped order, so that what one side
 * speaks the other handles.
 */
export function linkWorlds(handleMessage: string, speak: string) {
  // A function's index here is its id in the other world. Entries stay, so a proxy can be called
  // at any later time.
  const functions: ((...parameters: unknown[]) => unknown)[] = [];
  const waiting = new Map<number, { resolve: (value: unknown) => void; reject: (error: Error) => void }>();
  // Holds a result just between the arrival of `return` and the proxy that reads it.
  const returned = new Map<number, unknown>();
  let lastReply = 0;

  // The detail is JSON text because the worlds share no objects. `undefined` survives: `{ value:
  // undefined }` becomes `{}`, which unpacks to `undefined` again.
  const post = (message: Message) => dispatchEvent(new CustomEvent(speak, { detail: JSON.stringify(message) }));

  // `reply` matters for promises alone. Code that maps over values wraps this function, or the
  // array index would be taken for `reply`. Functions nested inside an object are not packed and
  // get lost in the JSON.
  function pack(value: unknown, reply = 0): Packed {
    // `push` returns the new length, so the first function gets 1 - 1 = 0.
    if (typeof value === "function") return { function: functions.push(value as (typeof functions)[number]) - 1 };
    if (!(value instanceof Promise)) return { value };
    value.then(
      (result) => post({ kind: "settle", reply, result: pack(result) }),
      (error) => post({ kind: "reject", reply, result: { value: String(error?.message ?? error) } }),
    );
    // The callbacks above run in a later microtask, so the other side has registered this number
    // before the outcome arrives.
    return { promise: reply };
  }

  function unpack(packed: Packed): unknown {
    if ("promise" in packed) {
      return new Promise((resolve, reject) => waiting.set(packed.promise, { resolve, reject }));
    }
    if (!("function" in packed)) return packed.value;
    // The first call through a proxy posts `call` with reply 1; the other side runs the function
    // and posts `return` with reply 1, which puts the result in `returned` under 1.
    return (...parameters: unknown[]) => {
      lastReply += 1;
      const reply = lastReply;
      // Events are dispatched synchronously, so the response is there when `post` returns.
      post({ kind: "call", target: packed.function, reply, parameters: parameters.map((value) => pack(value)) });
      const result = returned.get(reply);
      returned.delete(reply);
      return result;
    };
  }

  function expose(name: string, members: Record<string, Packed>): void {
    const value = Object.fromEntries(Object.entries(members).map(([key, member]) => [key, unpack(member)]));
    // The property is neither writable nor configurable, so exposing the same name twice throws.
    Object.defineProperty(window, name, { value: Object.freeze(value), enumerable: true });
  }

  addEventListener(handleMessage, (event) => {
    const message: Message = JSON.parse((event as CustomEvent<string>).detail);
    if (message.kind === "expose") expose(message.name, message.members);
    else if (message.kind === "call") {
      const result = functions[message.target]?.(...message.parameters.map(unpack));
      post({ kind: "return", reply: message.reply, result: pack(result, message.reply) });
    } else if (message.kind === "return") returned.set(message.reply, unpack(message.result));
    else {
      // Settling needs the entry that `unpack` made for the promise; it is removed since a promise
      // settles once.
      const call = waiting.get(message.reply);
      waiting.delete(message.reply);
      if (message.kind === "settle") call?.resolve(unpack(message.result));
      else call?.reject(new Error(String(unpack(message.result))));
    }
  });

  return (name: string, api: Record<string, unknown>) =>
    post({
      kind: "expose",
      name,
      members: Object.fromEntries(Object.entries(api).map(([key, member]) => [key, pack(member)])),
    });
}

type ToHost = (message: string) => void;
type Listener = (event: object, ...payload: unknown[]) => void;

/** What `require("electron")` gives a bridge script, and what the host calls to reach it. */
export function createRendererSide(
  exposeInMainWorld: (name: string, api: Record<string, unknown>) => void,
  toHost: ToHost,
) {
  // Lists are replaced, not changed in place, so a listener may add or remove listeners while an
  // event is being delivered.
  const listeners = new Map<string, Listener[]>();
  const calls = new Map<number, { resolve: (value: unknown) => void; reject: (error: Error) => void }>();
  let lastCall = 0;
  const send = (message: object) => toHost(JSON.stringify(message));

  addEventListener("contextmenu", ({ target }) => {
    // The click may land on an element inside the link, such as an image, hence the search
    // upwards.
    const link = target instanceof Element ? target.closest("a") : null;
    const params = {
      linkURL: link?.href ?? "",
      srcURL: target instanceof HTMLImageElement ? target.currentSrc : "",
      mediaType: target instanceof HTMLImageElement ? "image" : "none",
      selectionText: String(getSelection() ?? ""),
      isEditable: target instanceof HTMLElement && (target.isContentEditable || "selectionStart" in target),
      dictionarySuggestions: [],
    };
    send({ kind: "context-menu", params });
  });

  return {
    electron: {
      contextBridge: { exposeInMainWorld },
      ipcRenderer: {
        // The number ties this promise to the host's later `answer`. The payload has to be
        // serializable as JSON.
        invoke(channel: string, payload: unknown) {
          lastCall += 1;
          const call = lastCall;
          send({ kind: "invoke", call, channel, payload });
          return new Promise((resolve, reject) => calls.set(call, { resolve, reject }));
        },
        send: (channel: string, payload: unknown) => send({ kind: "send", channel, payload }),
        on: (channel: string, listener: Listener) =>
          void listeners.set(channel, [...(listeners.get(channel) ?? []), listener]),
        // Drops every registration of this listener on the channel, not just the latest.
        removeListener: (channel: string, listener: Listener) =>
          void listeners.set(
            channel,
            (listeners.get(channel) ?? []).filter((other) => other !== listener),
          ),
      },
    },
    fromHost: {
      event: (channel: string, payload: unknown) =>
        (listeners.get(channel) ?? []).forEach((listener) => {
          listener({}, payload);
        }),
      // An absent `failure` means success, even if the result is `undefined`. An unknown number is
      // ignored.
      answer(call: number, result: unknown, failure?: string) {
        if (failure === undefined) calls.get(call)?.resolve(result);
        else calls.get(call)?.reject(new Error(failure));
        calls.delete(call);
      },
    },
  };
}
