/*
 * Runs syncChat on a test store with small handmade sessions and checks the chat's activity and
 * events afterwards. The calls within a test share one store, so a row of them plays the session's
 * successive states, and what one call leaves behind is the input of the next.
 */
import { expect, test, vi } from "vitest";
import { quintaroChatId } from "@/widget/store/ids";
import { createTestWidgetStore, TEST_AGENT_ID } from "@/widget/testing/widget-store";
import type { WidgetSession } from "../widget-session.types";
import { syncChat } from "./sync-chat";

const POSTED = { id: "t_1", type: "message", author_id: TEST_AGENT_ID, created_at: "2026-01-01T10:00:00Z" };

function setUp() {
  const store = createTestWidgetStore();
  // A draft of null means that the agent isn't writing, while a draft without text means that it
  // has begun and shows as thinking.
  function sync(draft: string | null, events: object[] = [], active = true) {
    const aiDrafts = draft === null ? [] : [{ id: "draft", authorId: TEST_AGENT_ID, text: draft }];
    const chat = { id: "c", threadId: "t", active, users: [{ id: TEST_AGENT_ID }], aiDrafts, events };
    syncChat(store, {
      chat,
      visitor: { id: "visitor" },
      settings: { greeter: { id: TEST_AGENT_ID } },
    } as WidgetSession);
    return {
      activity: store.getChat(quintaroChatId)?.properties.agentActivity,
      events: store.getEvents(quintaroChatId),
    };
  }
  return { store, sync };
}

test("an AI agent's reply shows as thinking, then as a stream that the posted message takes over", () => {
  const { store, sync } = setUp();
  expect(sync("")).toEqual({ activity: { mode: "thinking" }, events: [] });
  expect(sync("Yes,")).toMatchObject({
    activity: null,
    events: [{ properties: { text: "Yes,", isStreamingPreview: true } }],
  });

  // The draft is marked as seen while it has no server time. Taking it over must therefore report
  // the message as seen, up to the time at which it was posted.
  const markSeen = vi.fn();
  store.on("mark_events_seen", markSeen);
  store.updateEvent(quintaroChatId, "draft", { seen: true });
  const posted = [{ ...POSTED, custom_id: "draft", text: "Yes, we do." }];
  sync(null, posted);
  // The same events come twice. The first call turns the preview into the message, and the second
  // must find that row by t_1, without adding another or reporting it as seen again.
  expect(sync(null, posted).events).toMatchObject([
    { id: "draft", serverId: "t_1", properties: { text: "Yes, we do.", isStreamingPreview: false } },
  ]);
  expect(markSeen.mock.calls).toMatchObject([[{ seenUpTo: Date.parse(POSTED.created_at) }]]);
});

test.each(["", "Yes,"])("a reply that is given up at %j leaves nothing behind", (text) => {
  const { sync } = setUp();
  sync(text);
  expect(sync(null)).toEqual({ activity: null, events: [] });
});

test("a file that has arrived leaves the upload drawer, also on the next page", () => {
  const { store, sync } = setUp();
  store.addEvent(quintaroChatId, { id: "upload", type: "file", author: store.getSessionUserId() });
  const file = { ...POSTED, type: "file", custom_id: "upload", name: "pot.pdf" };
  // The upload and the posted file share only the custom_id. The sync removes the row called
  // upload and adds the file under its server id.
  expect(sync(null, [file]).events).toMatchObject([{ id: "t_1", properties: { text: "pot.pdf" } }]);
});

test("after a reload, the welcome message isn't later than the chat that replies to it", () => {
  const { store, sync } = setUp();
  store.setApplicationState({ welcomeMessageId: "t" });
  const timestamp = Date.parse(POSTED.created_at);
  // The event's thread_id matches the chat's thread and there is no earlier history, so it counts
  // as the first of its thread and brings the welcome message back just before it.
  expect(sync(null, [{ ...POSTED, thread_id: "t", text: "Hi" }]).events).toMatchObject([
    { id: "welcome", timestamp },
    { id: "t_1", timestamp },
  ]);
});

test("a transcript can be asked for again once the chat has ended", () => {
  const { store, sync } = setUp();
  const order = () => store.updateChat(quintaroChatId, { properties: { transcriptSentTo: "ida@example.com" } });
  const isSent = () => Boolean(store.getChat(quintaroChatId)?.properties.transcriptSentTo);
  // This settles the chat's last thread as t, so that a change of thread can't be what clears the
  // address below.
  sync(null);
  for (const active of [true, false]) {
    order();
    sync(null, [], active);
    expect(isSent()).toBe(active);
  }
  // The chat was already inactive before this sync, so the address stays. Only the step from
  // active to ended clears it.
  order();
  sync(null, [], false);
  expect(isSent()).toBe(true);
});
