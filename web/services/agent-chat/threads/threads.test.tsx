/*
 * Renders the hooks that show a thread's events and find the original of a reply, and waits for
 * the values they settle on. What they read comes from the query cache, filled directly by a test
 * or through a mocked service. The cache is emptied before each test, so no events or threads
 * carry over.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderDataHook } from "@/testing/render-data-hook";
import { sampleMessage, sampleThread } from "@/testing/sample-chats";
import type { ChatEvent } from "../chat.types";
import { useReplyToEvent } from "../sending/use-reply-to-event";
import { appendThreadEvent, setThreadEvents, useThreadEvents } from "./thread-events";
import { cacheThread } from "./threads";

mockToken();

beforeEach(() => queryClient().clear());

test("an open thread shows its newest events as they come", async () => {
  // The limit is 2, so once e3 arrives, e1 drops out and e2 and e3 remain.
  const { result } = await renderDataHook(() => useThreadEvents("c1", "t1", 2));
  expect(result.current).toEqual([]);
  setThreadEvents("c1", "t1", [sampleMessage("e1"), sampleMessage("e2")]);
  appendThreadEvent("c1", "t1", sampleMessage("e3"));
  // The hook renders again some time after the cache write, so the expectation is retried until it
  // passes.
  await vi.waitFor(() => expect(result.current.map((event) => event.id)).toEqual(["e2", "e3"]));
});

const eventMatcher = (event: ChatEvent, replyToId: string) => event.id === replyToId;

test("what a reply points to is found in earlier threads", async () => {
  // Only t3 is cached. To reach e1, the hook has to load t2, find just e2 there, and follow
  // previous_thread_id on to t1.
  cacheThread("c1", sampleThread("t3", { previous_thread_id: "t2" }));
  const responses: Record<string, object> = {
    t2: sampleThread("t2", { previous_thread_id: "t1", events: [sampleMessage("e2")] }),
    t1: sampleThread("t1", { events: [sampleMessage("e1")] }),
  };
  mockService({
    // The answer depends on the requested thread, so each step back gets its own response.
    get_chat: ({ thread_id }: { thread_id: string }) => ({ id: "c1", users: [], thread: responses[thread_id] }),
  });
  const lookup = { chatId: "c1", threadId: "t3", eventMatcher };
  const { result } = await renderDataHook(() => useReplyToEvent({ ...lookup, replyToId: "e1" }));
  await vi.waitFor(() => expect(result.current).toEqual({ event: sampleMessage("e1"), isLoading: false }));
});

test("a reply has no original when its earlier thread can't be loaded", async () => {
  cacheThread("c1", sampleThread("t3", { previous_thread_id: "t2" }));
  // The refusal hits the request for t2. The search must then end with isLoading false instead of
  // waiting for an event that can't come.
  mockService({ get_chat: new Refusal(403) });
  const { result } = await renderDataHook(() =>
    useReplyToEvent({ chatId: "c1", threadId: "t3", replyToId: "e1", eventMatcher }),
  );
  await vi.waitFor(() => expect(result.current).toEqual({ event: undefined, isLoading: false }));
});
