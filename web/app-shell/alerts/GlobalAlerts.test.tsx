/*
 * Checks in a browser, at five window widths, that the room kept on a first load is as high as the
 * bar that loads later, so that the page below doesn't move.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { noop } from "@/foundation/async/noop";
import { openWorkspace, renderScreen } from "@/testing/render-screen";
import { GlobalAlerts } from "./GlobalAlerts";

test.each([320, 390, 500, 650, 1200])("the first load leaves room for the alerts at %d pixels", async (width) => {
  await page.viewport(width, 700);
  await openWorkspace();
  const screen = await renderScreen(<GlobalAlerts isOffline={false} isVisible={false} onVisibilityChange={noop} />);
  // Undefined if no placeholder is rendered, and then no height can equal it.
  const room = screen.container.querySelector("[aria-live] > [aria-hidden]")?.getBoundingClientRect().height;
  const getHeight = () => screen.getByRole("status").element().getBoundingClientRect().height;
  // The fallback strip has no close button, so this waits for the loaded bar before its height is
  // compared.
  await expect.element(screen.getByRole("button", { name: "Close alert" })).toBeVisible();
  await expect.poll(getHeight).toBe(room);
});
