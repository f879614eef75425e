/*
 * Renders the banner in a browser under a faked user agent and preset dismissals, then counts the
 * banners or closes the one that shows.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { MobileAppPromoBanner } from "./MobileAppPromoBanner";
import { mobileAppPromoBannerStore } from "./mobile-app-promo-banner-store";

const banners = page.getByTestId("mobile-app-promo-banner");
const daysAgo = (days: number) => new Date(Date.now() - days * MS_PER_DAY).toISOString();

async function renderOn(userAgent: string, dismissals: Record<string, string>) {
  // The component reads the user agent while it renders, so the spy and the dismissals have to be
  // in place before render.
  const spy = vi.spyOn(navigator, "userAgent", "get").mockReturnValue(userAgent);
  onTestFinished(() => spy.mockRestore());
  mobileAppPromoBannerStore.setState({ dismissals });
  await render(<MobileAppPromoBanner location="teams" />);
}

// A dismissal 29 days old still hides the banner, one of exactly 30 days doesn't. "never" is no
// date and hides nothing.
test.each([
  ["iPhone", { teammates: daysAgo(0) }, 1],
  ["iPhone", { teams: daysAgo(29) }, 0],
  ["Android", { teams: daysAgo(30) }, 1],
  ["Android", { teams: "never" }, 1],
  ["Windows NT", {}, 0],
])("on %s with the dismissals %o, %i banners show", async (userAgent, dismissals, count) => {
  await renderOn(userAgent, dismissals);
  expect(banners.elements()).toHaveLength(count);
});

test("closing the banner dismisses it", async () => {
  await renderOn("iPhone", {});
  await page.getByRole("button", { name: "Close banner" }).click();
  await expect.element(banners).not.toBeInTheDocument();
});
