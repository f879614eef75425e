/*
 * Covers both halves of reading: when the newest event counts as seen, and how many events are
 * still unseen. The first test drives the hook through a faked page state, the second calls a pure
 * function.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { sampleMessage } from "@/testing/sample-chats";
import { countUnseenEvents } from "./unseen-events";
import { useReadWhenVisible } from "./use-read-when-visible";

/**
 * The spies read this object on each call, so a test changes the page by assigning to it.
 */
const page = { visibilityState: "visible", hasFocus: true };
vi.spyOn(document, "visibilityState", "get").mockImplementation(() => page.visibilityState as "visible");
vi.spyOn(document, "hasFocus").mockImplementation(() => page.hasFocus);

beforeEach(() => Object.assign(page, { visibilityState: "visible", hasFocus: true }));

test("events count as read only while the agent looks at the newest one", async () => {
  const markAsRead = vi.fn();
  page.hasFocus = false;
  const { rerender } = await renderHook((isAtBottom?: boolean) => useReadWhenVisible(isAtBottom ?? false, markAsRead));
  window.dispatchEvent(new Event("focus"));
  await rerender(true);
  // Being at the bottom isn't enough without focus.
  expect(markAsRead).not.toHaveBeenCalled();

  page.hasFocus = true;
  window.dispatchEvent(new Event("focus"));
  expect(markAsRead).toHaveBeenCalledTimes(1);
});

test("counts what others have written since the agent last looked", () => {
  const events = [
    sampleMessage("seen", { created_at: "2026-03-01T10:00:00Z" }),
    sampleMessage("new", { created_at: "2026-03-01T10:01:00Z" }),
    sampleMessage("own", { created_at: "2026-03-01T10:02:00Z", author_id: "me" }),
  ];
  // "seen" has exactly the given time and must not count, and "own" is the agent's.
  expect(countUnseenEvents(events, "me", "2026-03-01T10:00:00Z")).toBe(1);
  // Without a time, everything from others counts.
  expect(countUnseenEvents(events, "me", undefined)).toBe(2);
});
