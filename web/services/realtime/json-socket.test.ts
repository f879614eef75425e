/*
 * Runs the JSON socket against a real local server while its delays are driven by fake timers. The
 * tests cover the back-off, the reporting of close codes, the liveness check after an outage,
 * messages that fail to be handled, and waiting for the socket to open. Network changes are
 * simulated by events on the bus, and the socket's own events are collected in order in one array.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { stubPage } from "@/testing/page-stubs";
import { type SocketServer, startSocketServer, until } from "@/testing/socket-server";
import { createJsonSocket, type JsonSocket } from "./json-socket";
import { ReadyState } from "./reconnecting-socket";
import { waitForSocketOpen } from "./wait-for-socket-open";

let server: SocketServer;
let socket: JsonSocket;
let events: string[];
const reportError = vi.fn();

const goOffline = () => eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: new Error("lost") });
const comeBack = () => eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_RECOVERED, {});

beforeEach(async () => {
  // The other timing functions stay real, so traffic with the server goes on while the socket's
  // delays stand still.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Maximum jitter, for the longest delay.
  vi.spyOn(Math, "random").mockReturnValue(0.9999);
  stubPage();
  server = await startSocketServer();
  socket = createJsonSocket(server.url);
  events = [];
  for (const name of ["connected", "disconnected", "connection_recovered", "connection_unstable"] as const) {
    socket.on(name, () => events.push(name));
  }
  // The listener counts the connection errors that the socket reports, along with those sent by
  // goOffline.
  eventBus().on(AppEvent.CONNECTIVITY.CONNECTION_ERROR, reportError.mockReset());
});
afterEach(async () => {
  eventBus().off(AppEvent.CONNECTIVITY.CONNECTION_ERROR, reportError);
  socket.destroy();
  vi.useRealTimers();
  vi.restoreAllMocks();
  await server.stop();
});

test("reconnects after every close, with growing delays until the connection is marked healthy", async () => {
  await waitForSocketOpen(socket);
  // Closes the newest connection and checks that the socket is still closed 2 ms before the
  // expected delay ends and opens again once it has passed.
  const dropAndCount = async (milliseconds: number) => {
    const { length } = server.connections;
    server.connections.at(-1)?.close(4000);
    await until(() => socket.getReadyState() === ReadyState.CLOSED);
    vi.advanceTimersByTime(milliseconds - 2);
    expect(socket.getReadyState()).toBe(ReadyState.CLOSED);
    vi.advanceTimersByTime(2);
    await until(() => server.connections.length > length && socket.getReadyState() === ReadyState.OPEN);
  };
  // The minimum of 750 ms with almost full jitter gives just under 1500 ms, and each further step
  // doubles it. Opening alone doesn't reset the steps; only markHealthy brings the delay back to
  // 1500.
  await dropAndCount(1500);
  await dropAndCount(3000);
  await dropAndCount(6000);
  socket.markHealthy();
  await dropAndCount(1500);
  // The code 4000 used for these closes isn't one of those reported as connection errors.
  expect(reportError).not.toHaveBeenCalled();
});

test.each([
  [1000, 1],
  [1002, 1],
  [1011, 0],
])("a close with code %i reports %i connection errors", async (code, reports) => {
  await waitForSocketOpen(socket);
  server.connections[0]?.close(code, "bye");
  // The report follows the disconnected event within the same callback, so it has been made by the
  // time this wait ends.
  await until(() => events.includes("disconnected"));
  expect(reportError).toHaveBeenCalledTimes(reports);
});

test("a socket that stays silent once the page is online again is replaced", async () => {
  await waitForSocketOpen(socket);
  goOffline();
  expect(events).toEqual(["connected", "connection_unstable"]);
  comeBack();
  // One millisecond before the liveness window of 2000 ms ends, so the message still proves that
  // the connection works.
  vi.advanceTimersByTime(1999);
  server.send({ type: "push" });
  await until(() => events.includes("connection_recovered"));
  expect(server.connections).toHaveLength(1);

  goOffline();
  comeBack();
  // This time nothing arrives. The window runs out, the socket is dropped, and the first back-off
  // step of 1500 ms leads to a second connection.
  await vi.advanceTimersByTimeAsync(2000);
  expect(events.at(-1)).toBe("disconnected");
  await vi.advanceTimersByTimeAsync(1500);
  await until(() => server.connections.length === 2);
});

test("a message that can't be handled is reported and closes nothing", async () => {
  const capture = vi.spyOn(errorMonitoring, "captureException");
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const received: unknown[] = [];
  await waitForSocketOpen(socket);
  socket.on("message", (message) => {
    received.push(message);
    // The second failure comes from a listener and not from the parser. The third message must
    // still get through.
    if (received.length === 1) throw new Error("a bad listener");
  });
  server.send("{broken");
  server.send({ number: 1 });
  server.send({ number: 2 });
  await until(() => received.length === 2);
  expect(capture).toHaveBeenCalledTimes(2);
  // The raw data is logged as a JSON string, hence the quotation marks around it.
  expect(log.mock.calls[0]?.[0]).toBe('Failed to handle WebSocket message. Raw data: "{broken"');
  expect(socket.getReadyState()).toBe(ReadyState.OPEN);
});

test("waiting for the socket opens it once and can end without it", async () => {
  await Promise.all([waitForSocketOpen(socket), waitForSocketOpen(socket)]);
  expect(server.connections).toHaveLength(1);
  expect(() => socket.connect()).toThrow("Socket is already open or connecting.");

  socket.disconnect();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  expect(() => socket.emit({})).toThrow("Socket is not connected.");
  const controller = new AbortController();
  const cancelled = waitForSocketOpen(socket, controller.signal);
  controller.abort();
  await expect(cancelled).rejects.toThrow("Connection cancelled");
  // A signal that was aborted before the call is refused as well.
  await expect(waitForSocketOpen(socket, controller.signal)).rejects.toThrow("Connection cancelled");
  socket.disconnect();

  vi.stubGlobal(
    "WebSocket",
    class extends EventTarget {
      close() {}
    },
  );
  const late = waitForSocketOpen(socket);
  vi.advanceTimersByTime(3000);
  await expect(late).rejects.toThrow("Connection timeout after 3000ms");
});
