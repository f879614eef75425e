/*
 * Runs questions through the real conversation code and store, with only the network, the request
 * headers and the stored history replaced. Each test starts with the question "Q" queued in
 * context "C", lets `ask` send it, and then compares the thread's texts and the streaming and
 * error flags.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { copilotHistoryQuery } from "@/services/copilot/copilot-chat";
import type { CopilotStreamMessage } from "@/services/copilot/copilot-chat.types";
import { askQueuedQuestion, queueQuestion } from "./copilot-conversation";
import { useCopilotStore } from "./copilot-store";

vi.mock(import("@/services/ai-agents/stream-request-headers"), () => ({ streamRequestHeaders: async () => ({}) }));

/**
 * A partial message carries the whole text so far, not an addition to it: "A" followed by "A b"
 * reads "A b".
 */
const partial = (text: string) => ({ action: "partial_text_message", text }) as const;
const final = (text: string) => ({ action: "text_message", text }) as const;
const SOURCES: CopilotStreamMessage = { action: "sources", sources: [{ type: "web", url: "https://www.a.example/" }] };

/**
 * Builds an event stream in which a blank line ends each message. The default content type has
 * capitals and a charset, so the successful cases also prove that neither matters.
 */
function respondWith(messages: unknown[], { status = 200, type = "Text/Event-Stream; charset=utf-8" } = {}) {
  const body = messages.map((message) => `data: ${JSON.stringify(message)}\n\n`).join("");
  vi.stubGlobal("fetch", async () => new Response(body, { status, headers: { "Content-Type": type } }));
}

const ask = () => askQueuedQuestion({ contextId: "C", entityMode: "chat", customerId: null }, "/inbox");
const getContext = () => useCopilotStore.getState().getContext("C");
/**
 * Joins each event's text and the names of its sources with commas, as in "A.,a.example"; without
 * sources the text stands alone.
 */
function getThread(): string[] {
  const { byIds, allIds } = getContext().events;
  return allIds.map((id) =>
    [byIds[id]?.text, ...(byIds[id]?.properties?.sources ?? []).map(({ name }) => name)].join(),
  );
}

// The store is shared by all tests in this module, so it is emptied before "Q" is queued, or the
// previous thread would still be there.
beforeEach(() => {
  useCopilotStore.setState({ contexts: { byIds: {} } });
  vi.spyOn(copilotHistoryQuery, "fetch").mockResolvedValue([]);
  vi.spyOn(console, "error").mockImplementation(() => {});
  queueQuestion("C", "Q");
});
afterEach(() => vi.unstubAllGlobals());

// Sources that come first wait for the text, and later ones are added to the answer already in the
// thread. Without a final text the last partial one becomes the answer when the stream ends.
test.each([
  ["sources before the text", [SOURCES, partial("A"), final("A.")], ["A.,a.example"]],
  ["sources after the text", [final("A."), SOURCES], ["A.,a.example"]],
  ["no final text", [partial("A"), partial("A b")], ["A b"]],
  ["no text, and an unknown action", [{ action: "ping" }], []],
])("a stream with %s", async (_, messages, answers) => {
  respondWith(messages);
  await ask();
  expect(getThread()).toEqual(["Q", ...answers]);
  expect(getContext()).toMatchObject({ isStreaming: false, isError: false, streamingResponse: null });
});

// In the first two cases the partial "A" is discarded and the final text after the failure is
// never written. "garbage" is valid JSON, but a string has no action.
test.each([
  ["an error message", [partial("A"), { action: "error" }, final("A.")], {}],
  ["a message without an action", [partial("A"), "garbage", final("A.")], {}],
  ["a refusal", [], { status: 503 }],
  ["another content type", [final("A.")], { type: "text/html" }],
])("%s adds no answer and keeps the question for a retry", async (_, messages, response) => {
  respondWith(messages, response);
  await ask();
  expect(getThread()).toEqual(["Q"]);
  expect(getContext()).toMatchObject({ isStreaming: false, isError: true, failedMessageContent: "Q" });
});

test("a stream that stays silent fails, so that the thread takes questions again", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // This request never answers and rejects only when aborted, so `asking` can settle only if the
  // code gives up by itself within the two minutes.
  vi.stubGlobal(
    "fetch",
    (_: string, { signal }: RequestInit) => new Promise((_, reject) => signal?.addEventListener("abort", reject)),
  );
  const asking = ask();
  await vi.advanceTimersByTimeAsync(120_000);
  await asking;
  expect(getContext()).toMatchObject({ isStreaming: false, isError: true, failedMessageContent: "Q" });
});

// "Second" replaces the "Q" queued before the test. `ask` marks the thread as streaming before its
// first await, so "Third" is dropped, and the second `ask` finds an empty queue.
test("only the last queued question is asked, and none while an answer streams", async () => {
  respondWith([final("A.")]);
  queueQuestion("C", "Second");
  const asking = ask();
  queueQuestion("C", "Third");
  await asking;
  await ask();
  expect(getThread()).toEqual(["Second", "A."]);
});

const event = (eventId: string, text: string) => ({ eventId, text, authorId: "", authorType: "agent" as const });

// The failed fetch leaves the thread without a history, so "Second" fetches it again. That history
// already holds "First" and its answer and replaces the local copies, which is why neither appears
// twice.
test("a question asked without the history brings it back first, and the next one tries again", async () => {
  useCopilotStore.setState({ contexts: { byIds: {} } });
  const getHistory = vi.spyOn(copilotHistoryQuery, "fetch").mockRejectedValueOnce(new Error("No answer"));
  respondWith([final("A.")]);
  queueQuestion("C", "First");
  await ask();
  expect(getThread()).toEqual(["First", "A."]);

  getHistory.mockResolvedValueOnce([event("1", "Earlier"), event("2", "First"), event("3", "A.")]);
  queueQuestion("C", "Second");
  await ask();
  expect(getThread()).toEqual(["Earlier", "First", "A.", "Second", "A."]);
});

// Of two events with the id "1", the later text wins but the earlier position stays. "Q" survives
// in the queue and is added after them; the last history comes too late and changes nothing.
test("a history keeps the queued question, and never overwrites a thread", async () => {
  respondWith([]);
  useCopilotStore.getState().initializeContext("C", [event("1", "old"), event("2", "other"), event("1", "new")]);
  await ask();
  useCopilotStore.getState().initializeContext("C", [event("3", "late")]);
  expect(getThread()).toEqual(["new", "other", "Q"]);
});
