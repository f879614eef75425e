/*
 * Dismisses a banner and checks what reaches local storage. The clock is faked, so the stored time
 * can be compared exactly.
 */
import { expect, it, onTestFinished, vi } from "vitest";
import { mobileAppPromoBannerStore } from "./mobile-app-promo-banner-store";

it("remembers when each banner was dismissed", () => {
  vi.useFakeTimers({ now: Date.parse("2026-03-01T10:00:00Z") });
  onTestFinished(() => void vi.useRealTimers());
  mobileAppPromoBannerStore.getState().dismiss("inbox");
  expect(JSON.parse(localStorage.getItem("ruxo.mobile-app-promo-banner") ?? "")).toEqual({
    dismissals: { inbox: "2026-03-01T10:00:00.000Z" },
  });
});
