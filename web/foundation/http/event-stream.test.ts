/*
 * Runs `openEventStream` against a real HTTP server on the local machine, so that chunks, broken
 * connections and silence occur as on a network. Each test sets `handleRequest` before it opens a
 * stream, and the server calls whatever is set at that moment. The promise is expected to resolve
 * when the stream ends or the caller aborts, and to reject on failures.
 */
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { AppEvent, eventBus } from "../events/event-bus";
import { isNetworkError } from "./api-error";
import { openEventStream, type StreamMessage } from "./event-stream";

let handleRequest: (response: ServerResponse) => void;
const server = createServer((_, response) => handleRequest(response));
let url: string;
beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/stream`;
});
afterAll(() => server.close());

const open = (response: ServerResponse) => response.writeHead(200, { "Content-Type": "text/event-stream" });

it("delivers every message, even one that arrives in chunks", async () => {
  handleRequest = async (response) => {
    const text = Buffer.from("event: text\nid: 7\ndata: caf\u00e9\n\ndata: {}\n\n");
    // Cut inside the letter é.
    const cut = text.indexOf(0xc3) + 1;
    // The first chunk ends after one of the letter's two bytes, so decoding each chunk by itself
    // would garble it.
    open(response).write(text.subarray(0, cut));
    await new Promise((resolve) => setTimeout(resolve, 20));
    response.end(text.subarray(cut));
  };
  const messages: StreamMessage[] = [];
  await openEventStream(url, { method: "POST", body: "{}", onMessage: (message) => messages.push(message) });
  expect(messages).toMatchObject([{ event: "text", id: "7", data: "café" }, { data: "{}" }]);
});

it("ends quietly when the caller aborts", async () => {
  // Both messages go out in one write, so the second may already be there when the first aborts;
  // it must not be delivered.
  handleRequest = (response) => void open(response).write("data: 1\n\ndata: 2\n\n");
  const control = new AbortController();
  const onMessage = vi.fn(() => control.abort());
  await openEventStream(url, { signal: control.signal, onMessage });
  expect(onMessage).toHaveBeenCalledTimes(1);
});

it("rejects when the response is refused, the connection breaks or a handler fails", async () => {
  const received = vi.fn();
  eventBus().on(AppEvent.AUTH.UNAUTHORIZED, received);
  handleRequest = (response) => void response.writeHead(401).end();
  await expect(openEventStream(url, { onMessage: vi.fn() })).rejects.toMatchObject({ status: 401 });
  expect(received).toHaveBeenCalledWith({ url });

  handleRequest = (response) => open(response).write("data: 1\n\n", () => response.destroy());
  await expect(openEventStream(url, { onMessage: vi.fn() })).rejects.toSatisfy(isNetworkError);

  handleRequest = (response) => void open(response).write("data: 1\n\n");
  // A TypeError is what `overNetwork` takes for a network failure; the handler's own has to come
  // through as the same object.
  const fault = new TypeError("The handler's own");
  const onMessage = () => {
    throw fault;
  };
  await expect(openEventStream(url, { onMessage })).rejects.toBe(fault);
});

it("fails when the stream falls silent, and not while something arrives", async () => {
  handleRequest = async (response) => {
    open(response);
    // Each pause of 60 ms is below the limit of 250. After the third message the response stays
    // open without sending more, and that silence has to end in the error.
    for (const pause of [60, 60, 60]) {
      await new Promise((resolve) => setTimeout(resolve, pause));
      response.write("data: 1\n\n");
    }
  };
  const onMessage = vi.fn();
  await expect(openEventStream(url, { maxSilence: 250, onMessage })).rejects.toThrow("silent");
  expect(onMessage).toHaveBeenCalledTimes(3);
});
