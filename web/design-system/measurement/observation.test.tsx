/*
 * Runs the measurement and motion hooks in a real browser, since they depend on layout, scrolling
 * and timing. Small components print a hook's result into an `output` element, which the tests
 * poll; other hooks are rendered alone and read directly. Polling is needed because observers and
 * timers report after the change that caused them.
 */
import { useState } from "react";
import { afterEach, describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { formatLastActivityDate } from "@/foundation/format/format-last-activity-date";
import { useNow } from "@/foundation/react/use-now";
import { classNames } from "../class-names";
import { AnimationControlProvider, useAnimationControl } from "../motion/AnimationControlProvider";
import { useAnimations } from "../motion/use-animations";
import { useMinLoadingDuration } from "../motion/use-min-loading-duration";
import { useBreakpointDetector } from "./use-breakpoint-detector";
import { useHorizontalScroll } from "./use-horizontal-scroll";
import { useScrollFade } from "./use-scroll-fade";
import { useWindowResize } from "./use-window-resize";

/**
 * Finds the first `output` in the document, so only one of the printing components may be mounted
 * at a time.
 */
const text = () => document.querySelector("output")?.textContent;
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
afterEach(() => {
  vi.useRealTimers();
  // Undoes the resizing of the window test; returning the promise makes the next test wait for it.
  return page.viewport(414, 896);
});

function Detector({ width }: { width: number }) {
  const { isWidthBreakpointDetected, widthBreakpointSizeType, handleResizeRef } = useBreakpointDetector({
    width: [400, 800, 1200],
  });
  return (
    <div ref={handleResizeRef} style={{ width }}>
      <output>{`${isWidthBreakpointDetected} ${widthBreakpointSizeType}`}</output>
    </div>
  );
}

// The edges aren't alike: 400 is already outside "min", but 800 still counts as "medium" and 1200
// as "large".
test.each([
  [399, "true min"],
  [400, "false medium"],
  [800, "false medium"],
  [1200, "false large"],
  [1201, "false max"],
])("an element %i pixels wide is: %s", async (width, expected) => {
  await render(<Detector width={width} />);
  await expect.poll(text).toBe(expected);
});

test("a resize that doesn't change the result causes no render, but counts for new thresholds", async () => {
  let renders = 0;
  const { result, rerender } = await renderHook(
    (medium = 800) => {
      renders += 1;
      return useBreakpointDetector({ width: [400, medium, 1200] });
    },
    { initialProps: 800 },
  );
  // The element is made by hand, outside React, so resizing it can't cause a render that would
  // distort the count.
  const element = document.body.appendChild(document.createElement("div"));
  element.style.width = "500px";
  const stop = result.current.handleResizeRef(element);
  await expect.poll(() => result.current.widthBreakpointSizeType).toBe("medium");
  const before = renders;
  for (const width of [520, 560, 600]) {
    element.style.width = `${width}px`;
    // Gives the observer time to report each width. Without the pause the count could be compared
    // before a report arrives.
    await wait(50);
  }
  expect(renders).toBe(before);
  // The last width, 600, lies above the new threshold of 550. Had the hook kept the 500 of its
  // last render, the result would still be "medium".
  await rerender(550);
  expect(result.current.widthBreakpointSizeType).toBe("large");
  // The ref callback returns its cleanup, which React would call on unmount; here the test has to.
  stop();
  element.remove();
});

function Strip({ contentWidth }: { contentWidth: number }) {
  // State rather than a ref, so that mounting the strip renders again and passes the element to
  // the hook.
  const [element, setElement] = useState<HTMLElement | null>(null);
  const { canScrollLeft, canScrollRight, isScrolling } = useHorizontalScroll(element);
  return (
    <>
      <div ref={setElement} data-testid="strip" style={{ width: 200, overflow: "auto" }}>
        <div style={{ width: contentWidth, height: 10 }} />
      </div>
      <output>{classNames(canScrollLeft && "left", canScrollRight && "right", isScrolling && "moving")}</output>
    </>
  );
}

test("a strip knows where more is to be seen", async () => {
  await render(<Strip contentWidth={500} />);
  await expect.poll(text).toBe("right");
  const strip = page.getByTestId("strip").element();
  // Content of 500 pixels in a strip of 200 scrolls by at most 300, so 10 pixels remain on the
  // right and still count.
  strip.scrollLeft = 290;
  await expect.poll(text).toBe("left right moving");
  // "moving" has to go away by itself once scrolling rests.
  await expect.poll(text).toBe("left right");
  // Only 8 pixels remain now, few enough to be treated as the end.
  strip.scrollLeft = 292;
  await expect.poll(text).toBe("left");
});

function Fading({ height }: { height: number }) {
  const { ref, isTopFade, isBottomFade, onScroll } = useScrollFade();
  return (
    <>
      <div ref={ref} onScroll={onScroll} data-testid="list" style={{ height: 100, overflow: "auto" }}>
        <div style={{ height }} />
      </div>
      <output>{classNames(isTopFade && "top", isBottomFade && "bottom")}</output>
    </>
  );
}

test("a list fades out where it goes on", async () => {
  const screen = await render(<Fading height={300} />);
  await expect.poll(text).toBe("bottom");
  // 200 is the furthest that 300 pixels of content scroll in a box of 100, so the lower fade
  // disappears.
  page.getByTestId("list").element().scrollTop = 200;
  await expect.poll(text).toBe("top");
  // The first list must go before the second is rendered, or `text` would keep reading its output.
  await screen.unmount();
  await render(<Fading height={100} />);
  await expect.poll(text).toBe("");
});

// The limit itself is included: 1024 yields true and 1025 false.
test("the window is compared with a width", async () => {
  await page.viewport(1024, 600);
  const { result } = await renderHook(() => useWindowResize(1024));
  expect(result.current).toBe(true);
  await page.viewport(1025, 600);
  await expect.poll(() => result.current).toBe(false);
});

describe("a loading indicator", () => {
  test("stays long enough not to flicker, and no longer than it has to", async () => {
    const { result, rerender } = await renderHook((isLoading: boolean = true) => useMinLoadingDuration(isLoading, 200));
    await rerender(false);
    // Loading ended right after it began, so the 200 ms minimum still holds the indicator.
    expect(result.current).toBe(true);
    await expect.poll(() => result.current).toBe(false);
    await rerender(true);
    // This time loading outlasts the minimum, 230 ms against 200, so the indicator ends together
    // with it and no time is added.
    await wait(230);
    await rerender(false);
    expect(result.current).toBe(false);
  });
});

test("a relative time moves on by itself", async () => {
  // `Date` is faked along with the intervals so that advancing the timers also moves the clock the
  // text is computed from.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "Date"] });
  // Starts at 59 seconds, just short of a minute; the 30 seconds added below make it 89.
  const time = Date.now() - 59_000;
  const { result } = await renderHook(() => useNow(() => formatLastActivityDate(time) ?? ""));
  expect(result.current).toBe("just now");
  await vi.advanceTimersByTimeAsync(30_000);
  await expect.poll(() => result.current).toBe("1 min ago");
});

function Animated({ isVisible }: { isVisible: boolean }) {
  // Holds one ref-like object across renders. Its `current` stays null, so the states are reached
  // without a real element.
  const [element] = useState(() => ({ current: null }));
  const { isMounted, isOpen } = useAnimations({ isVisible, elementRef: element, animationDuration: 100 });
  return <output>{`${isMounted ? "in" : "out"} ${isOpen ? "open" : "closed"}`}</output>;
}

test("an element stays mounted during its exit transition", async () => {
  const screen = await render(<Animated isVisible />);
  expect(text()).toBe("in open");
  await screen.rerender(<Animated isVisible={false} />);
  // Closing and unmounting are separate steps: the element first turns "closed" while mounted,
  // which leaves room for the transition, and is "out" only afterwards.
  await expect.poll(text).toBe("in closed");
  await expect.poll(text).toBe("out closed");
  await screen.rerender(<Animated isVisible />);
  await expect.poll(text).toBe("in open");
});

test("a part of the screen can turn its animations off", async () => {
  const outside = await renderHook(() => useAnimationControl());
  // Without a provider the setter changes nothing, and animations stay enabled.
  outside.result.current.setIsAnimationEnabled(false);
  expect(outside.result.current.isAnimationEnabled).toBe(true);
  const inside = await renderHook(() => useAnimationControl(), {
    wrapper: ({ children }) => <AnimationControlProvider isEnabled={false}>{children}</AnimationControlProvider>,
  });
  expect(inside.result.current.isAnimationEnabled).toBe(false);
});
