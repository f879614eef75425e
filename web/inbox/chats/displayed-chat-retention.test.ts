/*
 * Checks which lists keep the chat on screen, by calling the pure function with plain objects,
 * without rendering or a store. The table covers a displayed chat that its list no longer has; the
 * last test covers the time after such a chat has gone to somebody else.
 */
import { expect, test, vi } from "vitest";
import type { ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import { retainDisplayedChat } from "./displayed-chat-retention";

// Replaces a module that the tested file imports but the tested function never calls, so the real
// one isn't loaded.
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => undefined }));

interface Case {
  what: string;
  view: ChatViewType;
  openedAs: ChatType;
  isNow: ChatType;
  list: ChatType;
  shows: boolean;
}

test.each<Case>([
  { what: "picked by another agent", view: "all", openedAs: "queued", isNow: "other", list: "queued", shows: true },
  { what: "picked by the agent", view: "all", openedAs: "queued", isNow: "my", list: "queued", shows: false },
  { what: "closed before a reload", view: "my", openedAs: "my", isNow: "my", list: "my", shows: true },
  { what: "handed over", view: "my", openedAs: "my", isNow: "other", list: "my", shows: false },
  {
    what: "moved to the next group",
    view: "all",
    openedAs: "queued",
    isNow: "unassigned",
    list: "queued",
    shows: false,
  },
  {
    what: "moved to the next view",
    view: "queued",
    openedAs: "queued",
    isNow: "unassigned",
    list: "queued",
    shows: true,
  },
  { what: "opened from elsewhere", view: "all", openedAs: "supervised", isNow: "other", list: "queued", shows: false },
])("a chat on screen that was $what", ({ view, openedAs, isNow, list, shows }) => {
  // The list starts without "shown", so keeping the chat means appending it. Queued to unassigned
  // under "all" leaves ["a"], but under the "queued" view gives ["a", "shown"].
  const displayed = { chatId: "shown", type: openedAs };
  const ids = retainDisplayedChat(list, ["a"], { view, displayed, latelyDisplayedId: null, displayedType: isNow });
  expect(ids).toEqual(shows ? ["a", "shown"] : ["a"]);
});

test("a chat that has just gone to another agent leaves the unassigned ones", () => {
  const state = { view: "all", displayed: null, latelyDisplayedId: "gone", displayedType: undefined } as const;
  expect(retainDisplayedChat("unassigned", ["a", "gone"], state)).toEqual(["a"]);
  expect(retainDisplayedChat("queued", ["a", "gone"], state)).toEqual(["a", "gone"]);
});
