/*
 * Checks what the app promotion stores keep in `localStorage` and what lasts for one page load.
 * Resetting the modules before an import gives a fresh store that reads the storage again, which
 * is why the stores are imported inside the tests and not at the top.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";

// Each test loads the stores again, as a page does.
beforeEach(() => void vi.resetModules());
afterEach(() => void vi.useRealTimers());

it("counts one dismissal of the mobile alert for each page load", async () => {
  for (const count of [1, 2, 3]) {
    // Stands for a reload: the session flag starts as false again, while the stored count goes on.
    vi.resetModules();
    const { MOBILE_APP_ALERT_DISMISS_LIMIT, mobileAppAlertStore } = await import("./mobile-app-alert");
    expect(mobileAppAlertStore.getState().isDismissedInSession).toBe(false);
    mobileAppAlertStore.getState().dismiss();
    // The second dismissal within one load must not raise the count.
    mobileAppAlertStore.getState().dismiss();
    expect(mobileAppAlertStore.getState().dismissCount).toBe(count);
    // The limit is reached at the third load, not before.
    expect(count >= MOBILE_APP_ALERT_DISMISS_LIMIT).toBe(count === 3);
  }
  expect(localStorage.getItem("ruxo.mobile-app-alert")).toBe('{"dismissCount":3}');
});

it("remembers when each banner was dismissed, and that the desktop alert was", async () => {
  // A fixed clock makes the stored time predictable.
  vi.useFakeTimers({ now: Date.parse("2026-03-01T10:00:00Z") });
  const { mobileAppPromoBannerStore } = await import("./mobile-app-promo-banner");
  const { desktopAppAlertStore } = await import("./desktop-app-alert");
  mobileAppPromoBannerStore.getState().dismiss("inbox");
  desktopAppAlertStore.getState().dismiss();
  expect(JSON.parse(localStorage.getItem("ruxo.mobile-app-promo-banner") ?? "")).toEqual({
    dismissals: { inbox: "2026-03-01T10:00:00.000Z" },
  });
  expect(localStorage.getItem("ruxo.desktop-app-alert")).toBe('{"isDismissed":true}');
});
