/*
 * Checks what dismissing the app alerts leaves in localStorage, and that a freshly imported store
 * carries on from it.
 */
import { beforeEach, expect, it, vi } from "vitest";

// Each test loads the stores again, as a page does.
beforeEach(() => void vi.resetModules());

it("counts one dismissal of the mobile alert for each page load", async () => {
  for (const count of [1, 2, 3]) {
    // The new module has lost the session flag but reads the count back from storage, so the three
    // rounds end at 1, 2 and 3.
    vi.resetModules();
    const { MOBILE_APP_ALERT_DISMISS_LIMIT, mobileAppAlertStore } = await import("./mobile-app-alert-store");
    expect(mobileAppAlertStore.getState().isDismissedInSession).toBe(false);
    mobileAppAlertStore.getState().dismiss();
    // A second call in the same session mustn't raise the count.
    mobileAppAlertStore.getState().dismiss();
    expect(mobileAppAlertStore.getState().dismissCount).toBe(count);
    expect(count >= MOBILE_APP_ALERT_DISMISS_LIMIT).toBe(count === 3);
  }
  expect(localStorage.getItem("ruxo.mobile-app-alert")).toBe('{"dismissCount":3}');
});

it("remembers that the desktop alert was dismissed", async () => {
  const { desktopAppAlertStore } = await import("./desktop-app-alert-store");
  desktopAppAlertStore.getState().dismiss();
  expect(localStorage.getItem("ruxo.desktop-app-alert")).toBe('{"isDismissed":true}');
});
