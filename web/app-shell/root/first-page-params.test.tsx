/*
 * Follows what a visitor brings along on arrival: tracking parameters that leave the address,
 * those that are added to it after a sign-up, and the hand-off kept in the session storage. Timers
 * are faked for each test, and the sign-up test switches back to real ones.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { Product } from "@/services/accounts/products/products";
import { createHandoffParamsStorage } from "@/services/onboarding/handoff-params";
import { clearSignUpCompleted, markSignUpCompleted } from "@/services/onboarding/setup.instance";
import { renderInApp } from "@/testing/render-in-app";
import { openWorkspace, Teammate } from "@/testing/render-screen";
import { injectSignUpTrackingParams } from "./sign-up-tracking";
import { UrlParamCleanup } from "./UrlParamCleanup";

// `Date` is faked together with the timers, because the cleanup works out its delay from
// `Date.now()`; advancing one without the other would give a wrong remaining time.
beforeEach(() => void vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] }));
afterEach(() => void vi.useRealTimers());

test("removes the tracking parameters once the user has left the first page and the trackers had time", async () => {
  const { router, getUrl } = await renderInApp(<UrlParamCleanup />, { at: "/inbox?utm_source=ads&view=all" });
  // Time alone isn't enough: after a minute on the first page, the address is unchanged.
  vi.advanceTimersByTime(60_000);
  expect(getUrl()).toBe("/inbox?utm_source=ads&view=all");

  // The first page was seen a minute ago, so the remaining delay is 0. Only `utm_source` goes; the
  // other parameter, the fragment and the state must survive the replacement.
  await router.navigate("/customers?utm_source=ads&view=all#top", { state: { from: "inbox" } });
  await expect.poll(getUrl).toBe("/customers?view=all");
  expect(router.state.location).toMatchObject({ hash: "#top", state: { from: "inbox" } });
  expect(router.state.historyAction).toBe("REPLACE");

  // The cleanup happens once, so parameters that arrive later stay.
  await router.navigate("/reports?utm_source=later");
  vi.advanceTimersByTime(60_000);
  expect(getUrl()).toBe("/reports?utm_source=later");
});

test("adds where the sign-up came from for an administrator who just signed in", async () => {
  vi.useRealTimers();
  await openWorkspace();
  const url = new URL("https://app.example/app/inbox?view=all");
  // Loaded first, so that the update has an organization to extend.
  await organizationQuery.ensure();
  await organizationQuery.update("my", (organization) => ({
    ...organization,
    tracking: { [Product.ZideVaz]: { utm_source: "ads" } },
  }));
  // Without the mark of a completed sign-up there is no new address, although the organization has
  // tracking data. With it, `utm_source=ads` is appended behind the existing `view=all`.
  clearSignUpCompleted();
  expect(await injectSignUpTrackingParams(url)).toBeUndefined();
  markSignUpCompleted();
  expect((await injectSignUpTrackingParams(url))?.search).toBe("?view=all&utm_source=ads");

  await openWorkspace({ as: Teammate.Agent });
  // The mark is set for the agent too, so the undefined below comes from the role and not from a
  // missing mark.
  markSignUpCompleted();
  expect(await injectSignUpTrackingParams(url)).toBeUndefined();
});

test.each([
  ['{"skill":"sales","step":2}', { skill: "sales" }],
  ['["skill"]', undefined],
  ['{"step":2}', undefined],
  ["{", undefined],
])("reads the hand-off %s", (stored, expected) => {
  // Of the stored values, only an object with a `skill` is accepted, and its `step` is dropped. An
  // array, an object without `skill` and broken JSON all give undefined instead of throwing.
  sessionStorage.setItem("ruxo.auth.handoff-params", stored);
  const storage = createHandoffParamsStorage({ ephemeralStorage: sessionStorage });
  expect(storage.getAndClearHandoffParams()).toEqual(expected);
  // The read above has also cleared the value, so a hand-off is used once.
  expect(storage.getHandoffParams()).toBeUndefined();
});
