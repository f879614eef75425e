/*
 * Runs the frame channel between the test page and real iframes, whose documents are built from
 * script texts as blob URLs. Some frames load the real child side, while others answer raw
 * messages by hand, to reproduce slow, silent or hostile peers. `connect` resolves with the
 * connection once the handshake succeeds and records the frame, so that it is destroyed after the
 * test. Since messages arrive asynchronously, the tests poll or wait for a call instead of
 * checking at once.
 */
import { afterEach, expect, it, vi } from "vitest";
import { connectToFrame, type FrameOptions } from "./connect-to-frame";
import type { FrameConnection, FrameModel } from "./frame-channel";

/** Loading can be slow on a busy machine. */
const poll = <Value,>(read: () => Value) => expect.poll(read, { timeout: 10_000 });

const frames: { destroy: () => void }[] = [];
afterEach(() => {
  // `splice(0)` empties the list while returning its frames, so no frame is destroyed again after
  // a later test.
  for (const frame of frames.splice(0)) frame.destroy();
});

/**
 * The script is a module so that it can import and use `await` at the top level.
 */
const page = (script: string) =>
  URL.createObjectURL(new Blob([`<script type="module">${script}</script>`], { type: "text/html" }));

/** A page that uses the channel's real child side. */
const childPage = (script: string) =>
  page(`import { connectToParent } from "${new URL("./connect-to-parent.ts", import.meta.url)}"; ${script}`);

/** A page that replies manually: `handler` receives each message and a function that posts a reply. */
const plainPage = (handler: string) =>
  page(`const answer = ${handler};
    onmessage = ({ data }) => data?.owner && answer(data, (reply) => parent.postMessage({ ...data, ...reply }, "*"));`);

/**
 * The options come last, so a test can replace `onConnected`. The returned promise then stays
 * pending, and must not be awaited.
 */
function connect(url: string, model: FrameModel = {}, options: FrameOptions = {}): Promise<FrameConnection> {
  return new Promise((onConnected) => {
    frames.push(connectToFrame({ container: document.body, url, onConnected, ...options }, model));
  });
}

/**
 * The reply is spread over the received message, which keeps its owner, instance and request. The
 * result has no four-way mark, so one round trip completes the handshake.
 */
const OK = `(data, reply) => reply({ type: "response", data: { error: false, result: { name: "plain" } } })`;

it("lets both sides call each other, pass on failures and send events", async () => {
  const url = childPage(`
    const parent = await connectToParent({
      name: "child",
      double: async (number) => (await parent.call("add", number, number)),
      fail: (code) => { throw code ? Object.assign(new Error("No"), { code }) : "just a text"; },
      relay: () => parent.call("toString").catch((error) => error.message),
    });
    parent.on("ping", (arg) => parent.emit("pong", [arg, parent.data.greeting]));`);
  const connection = await connect(url, { greeting: "hello", add: (a: number, b: number) => a + b });
  expect(connection.data).toEqual({ name: "child" });
  // The child answers by calling `add(21, 21)` on the parent, so a call in one direction has to
  // work while one in the other is still open.
  expect(await connection.call("double", 21)).toBe(42);
  await expect(connection.call("fail", "E1")).rejects.toMatchObject({ message: "No", code: "E1" });
  await expect(connection.call("fail")).rejects.toBe("just a text");
  // Inherited `Object` members aren't part of the model.
  expect(await connection.call("relay")).toBe('There is no method "toString".');

  const onPong = vi.fn();
  connection.on("pong", onPong);
  connection.emit("ping", 1);
  await poll(() => onPong.mock.calls).toEqual([[[1, "hello"]]]);
});

it("repeats the handshake until the frame responds, and takes the fourth step when asked", async () => {
  // The first two handshakes stay unanswered. The mark counts by its presence, even with the value
  // `false`, so the parent sends an echo before it connects. The data comes from the reply to the
  // third handshake, so the echo isn't in it.
  const url = plainPage(`(data, reply) => {
    window.greetings = [...(window.greetings ?? []), data];
    if (data.type === "handshake" && greetings.length < 3) return;
    const result = { "@@quintaro/4way": false, data: greetings.map(({ type, instance, request }) => [type, instance, request]) };
    reply({ type: "response", data: { error: false, result } });
  }`);
  const { data } = await connect(url, {}, { handshakeRetry: { count: 3, interval: 30 } });
  // Instances are counted across the whole page, so the number depends on the tests that ran
  // before.
  const instance = (data as [string, number][])[0]?.[1];
  expect(data).toEqual([
    ["handshake", instance, null],
    ["handshake", instance, null],
    ["handshake", instance, null],
  ]);
});

it("gives up on a frame that never responds", async () => {
  const warn = vi.spyOn(console, "warn").mockReturnValue();
  const onConnected = vi.fn();
  // One handshake goes out at once and one after 10 ms, and the attempt fails after another 10 ms.
  void connect(plainPage("() => {}"), {}, { handshakeRetry: { count: 1, interval: 10 }, onConnected });
  await poll(() => warn.mock.calls.at(-1)?.[1]).toMatchObject({ message: "Timeout.", code: "TIMEOUT" });
  expect(onConnected).not.toHaveBeenCalled();
});

it("connects again after each load and fails what was still open", async () => {
  const connections: FrameConnection[] = [];
  // Only the handshake is answered, so the call below stays open until the reload ends it.
  const url = plainPage(`(data, reply) => data.type === "handshake" && (${OK})(data, reply)`);
  const frame = connectToFrame({
    container: document.body,
    url,
    onConnected: (connection) => connections.push(connection),
  });
  await poll(() => connections.length).toBe(1);
  const call = connections[0]?.call("never");
  // Setting the same URL loads the document again, which closes the first connection before the
  // next handshake starts.
  frame.frame.src = url;
  await expect(call).rejects.toMatchObject({ message: "Destroyed.", code: "DESTROYED" });
  await poll(() => connections.length).toBe(2);
  frame.destroy();
  expect(frame.frame.isConnected).toBe(false);
  await expect(connections[1]?.call("late")).rejects.toMatchObject({ code: "DESTROYED" });
});

it("doesn't let one frame respond or call on behalf of another", async () => {
  const secret = vi.fn();
  // Completes its own handshake, then impersonates every sibling frame whose instance it can guess.
  const rogue = plainPage(`(data, reply) => {
    (${OK})(data, reply);
    for (let instance = 0; instance < 50; instance++) {
      reply({ instance, type: "response", request: null, data: { error: false, result: "forged" } });
      if (instance !== data.instance) reply({ instance, type: "call", request: 1, data: { method: "secret", args: [] } });
    }
    reply({ type: "call", request: 2, data: { method: "done", args: [] } });
  }`);
  const honest = connect(
    plainPage(`(data, reply) => setTimeout(() => (${OK})(data, reply), 150)`),
    { secret },
    { targetOrigin: "*" },
  );
  await new Promise((done) => connect(rogue, { done: () => done(null) }, { targetOrigin: "*" }));
  expect((await honest).data).toEqual({ name: "plain" });
  // A second rogue is needed because calls are dropped until a connection is open, and the honest
  // one is open only now.
  await new Promise((done) => connect(rogue, { done: () => done(null) }, { targetOrigin: "*" }));
  expect(secret).not.toHaveBeenCalled();
});
