/*
 * Checks the conversation's scrolling in a real layout, and its grouping as plain functions. The
 * scroll test feeds the shared store, which a small wrapper of fixed height passes to the list,
 * and then measures positions in the log element. The grouping test needs no rendering and works
 * on arrays of entries.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import type { SkillBuilderChatEntry } from "../conversation/chat-entry";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { foldLeadingTexts, groupEntries } from "./group-entries";
import { MessageList } from "./MessageList";

/**
 * Repeats the id as separate paragraphs, so the number of lines sets how tall the message is.
 */
const say = (id: string, lines = 1): SkillBuilderChatEntry => ({
  id,
  requestId: "r",
  owner: "assistant",
  kind: "assistant_text",
  messageId: id,
  text: Array.from({ length: lines }, () => id).join("\n\n"),
  status: "completed",
});
const ask = (id: string): SkillBuilderChatEntry => ({ id, requestId: "r", owner: "user", kind: "user_text", text: id });
const question = (interactionKind: "pick_option" | "pick_connection"): SkillBuilderChatEntry => ({
  id: "q",
  requestId: "r",
  owner: "assistant",
  kind: "interaction",
  interactionId: "q",
  interactionKind,
});

/**
 * The fixed height makes long conversations overflow; without it there would be nothing to scroll.
 */
function Conversation() {
  const { chatHistory, activeRequestId } = useSkillBuilderStore();
  return (
    <div style={{ display: "flex", height: 400 }}>
      <MessageList entries={chatHistory} activeRequestId={activeRequestId} />
    </div>
  );
}

const store = useSkillBuilderStore.getState;
// The store outlives a single test, so each one starts by emptying it.
beforeEach(() => store().reset());

const getLog = () => page.getByRole("log").element();
/**
 * Zero means that the log is at its very bottom. Rounding absorbs fractional scroll positions.
 */
const getBottomDistance = () => {
  const { scrollHeight, scrollTop, clientHeight } = getLog();
  return Math.round(scrollHeight - scrollTop - clientHeight);
};
/**
 * Measured from the top edge of the log, not of the page. Taking the first match matters for
 * messages that repeat their text.
 */
const getTop = (text: string) =>
  Math.round(
    page.getByText(text, { exact: true }).first().element().getBoundingClientRect().top -
      getLog().getBoundingClientRect().top,
  );

test("a new turn moves to the top, and a long answer is followed until the reader scrolls up", async () => {
  await renderInApp(<Conversation />);
  store().appendChatHistoryEntry(say("first", 30));
  await expect.poll(getBottomDistance).toBe(0);

  // Polling gives the scroll time to arrive. The question must end up near the top although little
  // follows it yet.
  store().startRequest("r", { owner: "user", kind: "user_text", text: "question", id: "u" });
  await expect.poll(() => getTop("question")).toBeLessThan(60);
  store().appendChatHistoryEntry(say("short"));
  // A short answer doesn't push the question away.
  await expect.poll(() => getTop("question")).toBeLessThan(60);

  store().appendChatHistoryEntry(say("long", 30));
  await expect.poll(getBottomDistance).toBe(0);
  // The wheel event comes first because an upward wheel counts as the reader's own move at once,
  // whereas useFollow ignores plain scroll events for a while after a scripted scroll.
  getLog().dispatchEvent(new WheelEvent("wheel", { deltaY: -100 }));
  getLog().scrollBy(0, -300);
  store().appendChatHistoryEntry(say("more", 10));
  // The reader went up by 300 and the new text adds more below, so the distance must exceed 300 if
  // the list has stopped following.
  await expect.poll(getBottomDistance).toBeGreaterThan(300);
});

test("groups runs of one owner, and folds a text into the choice that follows it", () => {
  const entries = [ask("a"), say("b"), say("c"), question("pick_option")];
  expect(groupEntries(entries).map(({ owner, entries }) => [owner, entries.length])).toEqual([
    ["user", 1],
    ["assistant", 3],
  ]);
  const getItems = (items: SkillBuilderChatEntry[]) =>
    foldLeadingTexts(items).map(({ entry, leadingText }) => [entry.id, leadingText]);
  // "b" is followed by another text and stays an item; "c" comes right before the choice and
  // becomes its leading text.
  expect(getItems(entries.slice(1))).toEqual([
    ["b", undefined],
    ["q", "c"],
  ]);
  // Only pick_option takes in the text before it, so here both stay separate items.
  expect(getItems([say("c"), question("pick_connection")])).toEqual([
    ["c", undefined],
    ["q", undefined],
  ]);
});
