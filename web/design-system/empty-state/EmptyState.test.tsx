/*
 * Checks what the stylesheet makes of the component's classes, by measuring the rendered elements
 * in a browser.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Chats } from "@/icons/lib/Chats";
import { Icon } from "../icon/Icon";
import { EmptyState } from "./EmptyState";

const icon = <Icon source={Chats} size="xxlarge" />;

// The limit itself still counts as narrow: 350 gives the smaller pictogram, 351 the larger one.
test.each([
  [350, "32px"],
  [351, "40px"],
])("in a panel %i pixels wide the pictogram measures %s", async (width, expected) => {
  const { container } = await render(
    <div style={{ width }}>
      <EmptyState title="Nothing here" icon={icon} />
    </div>,
  );
  // Polled, because the narrow class is set only after the observer has reported the width.
  await expect.poll(() => getComputedStyle(container.querySelector("svg") as SVGElement).width).toBe(expected);
});

test("centred, it fills its container and is in its middle", async () => {
  const screen = await render(
    <div style={{ width: 400, height: 500 }} data-testid="panel">
      <EmptyState title="Nothing here" centered />
    </div>,
  );
  const panel = screen.getByTestId("panel").element().getBoundingClientRect();
  const title = screen.getByRole("heading").element().getBoundingClientRect();
  // The middle of a panel 500 pixels high is 250 below its top. A precision of -1 accepts a
  // difference of less than 5 pixels.
  expect(title.top + title.height / 2 - panel.top).toBeCloseTo(250, -1);
});

test("a low window has no room for the image of a set-up placeholder", async () => {
  await page.viewport(900, 700);
  const { container } = await render(<EmptyState variant="setup" title="Connect" image="data:image/svg+xml,<svg/>" />);
  const isShown = () => (container.querySelector("img")?.getClientRects().length ?? 0) > 0;
  expect(isShown()).toBe(true);
  await page.viewport(900, 600);
  await expect.poll(isShown).toBe(false);
  // The viewport outlasts the test, so it is set again for whatever runs next.
  await page.viewport(414, 896);
});
