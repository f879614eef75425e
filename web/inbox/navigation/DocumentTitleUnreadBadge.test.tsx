/*
 * Checks the badge in the window's title through a whole cycle: counted, blinking without focus,
 * restored with it, and gone after unmounting.
 */
import { afterEach, expect, test, vi } from "vitest";
import { DocumentMeta } from "@/routing/titles/PageMeta";
import { useTitleBadge } from "@/routing/titles/title-badge";
import { renderScreen } from "@/testing/render-screen";
import { DocumentTitleUnreadBadge } from "./DocumentTitleUnreadBadge";

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The mock has to be in place before the event, since the component's listener reads
 * `document.hasFocus()` rather than the event's type.
 */
function setFocus(isFocused: boolean): void {
  vi.spyOn(document, "hasFocus").mockReturnValue(isFocused);
  window.dispatchEvent(new Event(isFocused ? "focus" : "blur"));
}

test("the window's title counts the waiting chats, and blinks while the agent looks elsewhere", async () => {
  // Only intervals are faked, so timeouts stay real while the test drives the blinking.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  const screen = await renderScreen(
    <>
      <DocumentMeta title="All" description="" />
      <DocumentTitleUnreadBadge />
    </>,
  );
  const counted = /^\(\d+\) All \| Ruxo App$/;
  await expect.poll(() => document.title).toMatch(counted);
  setFocus(false);
  // Each poll moves the clock by one blink, so a missed title comes round again.
  const getNextTitle = () => {
    vi.advanceTimersByTime(1000);
    return document.title;
  };
  await expect.poll(getNextTitle).toMatch(/^All/);
  await expect.poll(getNextTitle).toMatch(counted);
  await expect.poll(getNextTitle).toMatch(/^All/);
  setFocus(true);
  await expect.poll(() => document.title).toMatch(counted);
  vi.advanceTimersByTime(1000);
  expect(useTitleBadge.getState().badge).not.toBe("");

  // Rendering without the badge component runs its cleanup, which must clear the count.
  await screen.rerender(<DocumentMeta title="All" description="" />);
  await expect.poll(() => document.title).toMatch(/^All/);
});
