/*
 * Tests the feed's scrolling on bare elements in a real browser. The frame is 300 pixels high and
 * a row 50, so six rows fill it and the usual 40 make 2000. A test calls `begin`, changes the rows
 * or the position, and lets the browser lay them out before it measures. `scroll` is shared, and
 * `afterEach` stops the one that `begin` made.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createFeedScroll, type FeedScroll } from "./feed-scroll";

const HEIGHT = 300;
const ROW = 50;

let container: HTMLElement;
let content: HTMLElement;
let scroll: FeedScroll;
const onHistoryNeeded = vi.fn();
const onIsScrolledToBottomChanged = vi.fn();

/**
 * The timeout set within the animation frame runs after that frame's layout and resize observers;
 * resolving in the callback itself would be too early.
 */
const frame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
const getTopOf = (row: Element) => Math.round(row.getBoundingClientRect().top);
const getDistanceToBottom = () => container.scrollHeight - container.clientHeight - container.scrollTop;

function createRow(): HTMLElement {
  const row = document.createElement("div");
  row.style.height = `${ROW}px`;
  row.dataset.feedAnchor = "";
  return row;
}

function begin({ rows = 40, startsOnTop = false } = {}): void {
  for (let row = 0; row < rows; row++) content.append(createRow());
  scroll = createFeedScroll(container, content, {
    startsOnTop,
    handlers: { onHistoryNeeded, onIsScrolledToBottomChanged },
  });
}

async function scrollTo(top: number): Promise<void> {
  container.scrollTop = top;
  await frame();
}

beforeEach(() => {
  vi.clearAllMocks();
  container = document.createElement("div");
  // `overflow-anchor: none` turns off the browser's own scroll anchoring, so a position that holds
  // is the work of the tested code.
  container.style.cssText = `height: ${HEIGHT}px; overflow: auto; overflow-anchor: none`;
  content = document.createElement("div");
  container.append(content);
  document.body.replaceChildren(container);
});

afterEach(() => scroll.stop());

test("starts at the newest event and follows those that come", async () => {
  begin();
  expect(getDistanceToBottom()).toBe(0);
  content.append(createRow(), createRow());
  await frame();
  expect(getDistanceToBottom()).toBe(0);
});

test("stays on the event that is being read, whatever comes above and below", async () => {
  begin();
  await scrollTo(1000);
  expect(onIsScrolledToBottomChanged.mock.calls).toEqual([[false]]);
  // Row 22 begins at 1100, which is 100 pixels below the frame's upper edge.
  const row = content.children[22] as Element;
  const top = getTopOf(row);
  content.prepend(...Array.from({ length: 20 }, createRow));
  content.append(createRow());
  await frame();
  expect(getTopOf(row)).toBe(top);
});

test("keeps the scroll position when the top row re-renders", async () => {
  begin();
  await scrollTo(1000);
  const row = content.children[22] as Element;
  const top = getTopOf(row);
  // Row 20 begins at 1000, right at the upper edge. Its element is gone afterwards, and the second
  // new row pushes those below down by 50.
  content.children[20]?.replaceWith(createRow(), createRow());
  await frame();
  expect(getTopOf(row)).toBe(top);
});

test("asks for older events near the top and while the frame isn't full, not at the start", async () => {
  begin();
  await frame();
  expect(onHistoryNeeded).not.toHaveBeenCalled();
  await scrollTo(200);
  expect(onHistoryNeeded).toHaveBeenCalled();

  content.replaceChildren(createRow());
  await frame();
  expect(scroll.needsHistory()).toBe(true);
});

test("asks for older events when the feed overflows by too little to scroll away from the bottom", () => {
  // Six rows fill the frame exactly, so the padding makes an overflow of just 20 pixels.
  begin({ rows: HEIGHT / ROW });
  content.style.paddingTop = "20px";
  expect(scroll.needsHistory()).toBe(true);
});

test("the agent's own message scrolls back to the newest event", async () => {
  begin();
  await scrollTo(500);
  // Comes before the row is added, so the scroll has to reach a bottom that moves in the meantime.
  scroll.scrollToBottom();
  content.append(createRow());
  await expect.poll(getDistanceToBottom).toBe(0);
  expect(onIsScrolledToBottomChanged.mock.calls).toEqual([[false], [true]]);
});

test("a chat that begins at its top stays there, also when something comes in above", async () => {
  begin({ startsOnTop: true });
  content.prepend(createRow());
  content.append(createRow());
  await frame();
  expect(container.scrollTop).toBe(0);
});
