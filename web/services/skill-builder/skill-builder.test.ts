/*
 * Runs the chat against a stubbed `fetch` that returns a fixed body, and checks which handlers are
 * called and whether the promise rejects. One test covers the messages of an open stream, the
 * other the responses that are refused at the opening.
 */
import { afterEach, expect, test, vi } from "vitest";
import { chatWithSkillBuilder } from "./skill-builder.chat";
import { SkillBuilderActionKind } from "./skill-builder.types";

afterEach(() => vi.unstubAllGlobals());

async function chat(body: string | null, status = 200, contentType = "text/event-stream; charset=utf-8") {
  vi.stubGlobal("fetch", async () => new Response(body, { status, headers: { "Content-Type": contentType } }));
  const handlers = { onMessage: vi.fn(), onError: vi.fn(), onClose: vi.fn() };
  const data = { request_id: "r", action: { kind: SkillBuilderActionKind.MessageSend, payload: { text: "Hi" } } };
  // Turns a rejection into a value, so a test can compare it with what `onError` received. It is
  // undefined when the chat succeeds.
  const failure: unknown = await chatWithSkillBuilder({ data, handlers }).catch((error: unknown) => error);
  return { failure, ...handlers };
}

test("reads events in both forms, and goes on after an unreadable one", async () => {
  const inner = { event: "session.created", data: { request_id: "r", session_id: "s" } };
  const delta = { request_id: "r", message_id: "m", text: "Hel" };
  // Of the six messages, the first and the last are delivered. `null` and `[1]` are valid JSON but
  // not objects, so they are reported. The one with empty data and the one without an event name
  // vanish without an error. The closing empty string adds the blank line that completes the last
  // message.
  const { onMessage, onError, onClose, failure } = await chat(
    [
      `event: message\ndata: ${JSON.stringify(inner)}`,
      "data: null",
      "data: [1]",
      "event: assistant.delta\ndata:",
      'data: {"request_id": "r"}',
      `event: assistant.delta\ndata: ${JSON.stringify(delta)}`,
      "",
    ].join("\n\n"),
  );
  expect(onMessage.mock.calls).toEqual([[inner], [{ event: "assistant.delta", data: delta }]]);
  expect(onError.mock.calls).toMatchObject([[{ errorType: "parse_error", status: 422 }], [{ status: 422 }]]);
  expect(onClose).toHaveBeenCalledOnce();
  expect(failure).toBeUndefined();
});

// In the first case the status is 200, so the JSON body isn't consulted. In the third, `detail` is
// a number and the general message takes its place.
test.each([
  [200, "application/json", "{}", "connection_error", "Expected a text/event-stream response, got application/json"],
  [401, "application/json", '{"detail":"Sign in again"}', "connection_error", "Sign in again"],
  [
    403,
    "application/json",
    '{"detail":7}',
    "connection_error",
    "Expected a text/event-stream response, got application/json",
  ],
  [404, "text/event-stream", "", "connection_error", "Failed to establish connection with status 404"],
  [503, "text/event-stream", "", "server_error", "Server failed to process request with status 503"],
])("refuses a response with status %i and type %s", async (status, contentType, body, errorType, errorMessage) => {
  const { failure, onError, onClose } = await chat(body, status, contentType);
  expect(failure).toMatchObject({
    message: `Failed to open the Skill Builder stream (HTTP ${status}).`,
    status,
    errorType,
    errorMessage,
  });
  // The very error that rejects the promise is reported, and only once, although it is thrown
  // inside the opening callback.
  expect(onError).toHaveBeenCalledExactlyOnceWith(failure);
  expect(onClose).not.toHaveBeenCalled();
});
