/*
 * Checks which stored drafts and editor modes forgetEndedThreads drops. Each test starts from the
 * same three threads in the store, calls the function with a chat list and the thread on screen,
 * and compares the keys that are left.
 */
import { beforeEach, expect, test } from "vitest";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import type { ChatList } from "@/services/agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { forgetEndedThreads } from "./use-composer-clean-up";

/**
 * Caches the summary of chat c1, whose last thread is "listed", and returns a one-page list that
 * refers to it by ID.
 */
function listChat(next_page_id?: string): ChatList {
  const last_thread_summary = { id: "listed", active: true, created_at: "", user_ids: [] };
  chatSummaryQuery.set("c1", { id: "c1", users: [], last_event_per_type: {}, last_thread_summary } as ChatSummary);
  return { pages: [{ chats_summary: ["c1"], found_chats: 1, next_page_id }], pageParams: [""] };
}

const getThreads = () => {
  const { editorMode, draftMessages } = useInboxChatsStore.getState();
  return { modes: Object.keys(editorMode), drafts: Object.keys(draftMessages) };
};

beforeEach(() => {
  const entries = <Value>(value: Value) => ({ listed: value, "on screen": value, ended: value });
  // With usedAt at 0, the thread on screen can't owe its survival to recent use.
  useInboxChatsStore.setState({
    editorMode: entries("note" as const),
    draftMessages: entries("Text"),
    draftThreads: { "on screen": { threadId: "on screen", usedAt: 0 } },
  });
});

test("forgets ended threads, but never the one on screen", () => {
  forgetEndedThreads(listChat(), "on screen");
  expect(getThreads()).toEqual({ modes: ["listed", "on screen"], drafts: ["listed", "on screen"] });
});

// A thread from a page that isn't loaded would look ended, so an incomplete list is no ground for
// forgetting.
test("forgets nothing while the list has further pages, or isn't there", () => {
  forgetEndedThreads(listChat("next"), "on screen");
  forgetEndedThreads(undefined, "on screen");
  expect(getThreads().modes).toEqual(["listed", "on screen", "ended"]);
  expect(getThreads().drafts).toEqual(["listed", "on screen", "ended"]);
});

test.each([
  [1, ["listed", "on screen", "ended"]],
  [61, ["listed", "on screen"]],
])("of a chat that was open %i minutes ago, perhaps in another tab, it keeps %j", (minutes, drafts) => {
  // The limit lies between the two cases: 1 minute, or 60,000 ms, keeps the thread, and 61 minutes
  // drop it.
  const usedAt = Date.now() - minutes * 60_000;
  // Chat c2 isn't in the list, so only the time of use can save its thread.
  useInboxChatsStore.setState(({ draftThreads }) => ({
    draftThreads: { ...draftThreads, c2: { threadId: "ended", usedAt } },
  }));
  forgetEndedThreads(listChat(), "on screen");
  expect(getThreads()).toEqual({ modes: drafts, drafts });
});

test("keeps the draft that a listed chat has from an earlier thread, however old", () => {
  // The last thread of c1 is "listed", so "ended" is kept for its chat's sake, although its time
  // of use is long past.
  useInboxChatsStore.setState({ draftThreads: { c1: { threadId: "ended", usedAt: 0 } } });
  forgetEndedThreads(listChat(), "c9");
  expect(getThreads().drafts).toContain("ended");
});
