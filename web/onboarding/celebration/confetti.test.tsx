/*
 * Tests the provider, the hook and the cannon together in a real browser, with only the
 * `canvas-confetti` library mocked. The tests fire bursts through a function that a small
 * component exposes, then check what the library was called with and how the canvas is styled.
 * Timing is real, so the order of the awaits matters.
 */
import { useRef } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ConfettiProvider } from "./ConfettiProvider";
import type { ConfettiSettings } from "./confetti-cannon";
import { useConfetti } from "./use-confetti";

/**
 * Vitest moves `vi.mock` above the imports, so the mock that its factory uses has to be hoisted as
 * well.
 */
const cannon = vi.hoisted(() =>
  Object.assign(
    vi.fn(async () => null),
    { reset: vi.fn() },
  ),
);
vi.mock("canvas-confetti", () => ({ default: { create: () => cannon } }));

// Origins are fractions of the window, so the expected values below hold only for 1000 by 500
// pixels. Clearing the mocks keeps the call counts of each test its own.
beforeEach(async () => {
  vi.clearAllMocks();
  await page.viewport(1000, 500);
});

/**
 * Set whenever `Party` renders, so it can be called only after `render`.
 */
let celebrate: (settings?: ConfettiSettings) => Promise<void>;

function Party() {
  const originRef = useRef<HTMLDivElement>(null);
  const { displayConfetti, isElementInViewport, intersectionRef } = useConfetti();
  celebrate = (settings) => displayConfetti(originRef, settings);
  return (
    <div ref={intersectionRef}>
      <div ref={originRef} style={{ position: "absolute", left: 0, top: 100, width: 200, height: 50 }} />
      {isElementInViewport ? "In view" : "Out of view"}
    </div>
  );
}

/**
 * At 2000 pixels from the top, the party lies far below the window's 500.
 */
const Page = ({ isScrolledAway }: { isScrolledAway: boolean }) => (
  <ConfettiProvider>
    <div style={{ position: "fixed", top: isScrolledAway ? 2000 : 0 }}>
      <Party />
    </div>
  </ConfettiProvider>
);

const getSurface = () => document.querySelector<HTMLElement>("#confetti")?.style;

// The element spans 0 to 200 across and 100 to 150 down, so its center is 100 / 1000 = 0.1 and 125
// / 500 = 0.25. The fade is the duration less 200 ms: 600 for the default 800, 800 for 1000. For
// 150 it is held at 0, which the browser leaves out of the transition.
test.each([
  [{}, { x: 0.1, y: 0.25 }, "opacity 600ms ease-in-out"],
  [{ placement: "left", duration: 150 }, { x: 0, y: 0.25 }, "opacity ease-in-out"],
  [{ placement: "right", duration: 1000 }, { x: 0.2, y: 0.25 }, "opacity 800ms ease-in-out"],
] as const)("with %o a burst starts at %o", async (settings, origin, transition) => {
  const screen = await render(
    <ConfettiProvider>
      <Party />
    </ConfettiProvider>,
  );
  await expect.element(screen.getByText("In view")).toBeVisible();
  const begun = celebrate({ ...settings, visuals: { count: 5 } });
  await expect.poll(() => cannon.mock.calls).toMatchObject([[{ particleCount: 5, spread: 140, ticks: 30, origin }]]);
  expect(getSurface()?.opacity).toBe("1");
  // Resolves when the fade begins, while the reset follows only after it; hence the poll below.
  await begun;
  expect(getSurface()).toMatchObject({ opacity: "0", transition });
  await expect.poll(() => cannon.reset.mock.calls.length).toBe(1);
});

test("an older burst neither hides nor clears a newer one", async () => {
  const screen = await render(
    <ConfettiProvider>
      <Party />
    </ConfettiProvider>,
  );
  await expect.element(screen.getByText("In view")).toBeVisible();
  const first = celebrate({ duration: 200 });
  // The first burst has to be fired before the second is requested, or it would not be the older
  // one.
  await expect.poll(() => cannon.mock.calls.length).toBe(1);
  const second = celebrate({ duration: 2000 });
  await first;
  // The first burst alone would have begun to fade by now.
  expect(getSurface()?.opacity).toBe("1");
  await second;
  // The second burst still has 1800 ms of fading ahead, so a reset by now could come only from the
  // first.
  expect(cannon.reset).not.toHaveBeenCalled();
});

test("a burst waits for the observed element, with the last request's settings", async () => {
  const screen = await render(<Page isScrolledAway />);
  // Resolves at once, since the request is merely stored.
  await celebrate({ colors: ["#111"] });
  await celebrate({ colors: ["#222"] });
  expect(cannon).not.toHaveBeenCalled();
  await screen.rerender(<Page isScrolledAway={false} />);
  await expect.poll(() => cannon.mock.calls).toMatchObject([[{ colors: ["#222"] }]]);
});

test("the surface never takes the pointer", async () => {
  const onClick = vi.fn();
  const screen = await render(
    <ConfettiProvider shouldOnlyDisplayInViewport={false}>
      <button type="button" onClick={onClick}>
        Next
      </button>
      <Party />
    </ConfettiProvider>,
  );
  const begun = celebrate();
  // The click has to land while the canvas is fully opaque above the button.
  await expect.poll(() => getSurface()?.opacity).toBe("1");
  await screen.getByRole("button", { name: "Next" }).click();
  expect(onClick).toHaveBeenCalled();
  await begun;
});
