/*
 * Runs the background watcher on fake timers with a stubbed request, and judges it by how often it
 * fetches and which lists it invalidates. Both tests use the same id, so the second relies on the
 * watcher having released it at the end of the first.
 */
import { afterEach, expect, test, vi } from "vitest";
import { smsInfoQuery } from "@/services/sms/info.get";
import { smsPhoneNumbersQuery } from "@/services/sms/phone-numbers/phone-numbers.list";
import { smsPendingRequestsQuery, smsResourceRequestQuery } from "@/services/sms/resources/resources.get";
import { watchSmsPurchaseInBackground } from "./sms-purchase-status";

const PENDING = { id: "1", country_code: "US", type: "TOLL_FREE_NUMBER", status: "pending" } as const;

/**
 * Fake timers have to be in place before a watch starts, since its deadline is taken from
 * `Date.now()`.
 */
function watch() {
  vi.useFakeTimers();
  const fetch = vi.spyOn(smsResourceRequestQuery, "fetch").mockResolvedValue(PENDING);
  const lists = [smsPhoneNumbersQuery, smsPendingRequestsQuery, smsInfoQuery].map((query) =>
    vi.spyOn(query, "invalidate"),
  );
  // The counts come in the order of the numbers, the pending requests and the info.
  return { fetch, countRefreshes: () => lists.map(({ mock }) => mock.calls.length) };
}

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test("a purchase is watched once, through a failed request, until it completes", async () => {
  const { fetch, countRefreshes } = watch();
  // Queued answers are used up in order: the first poll fails and the second completes. A second
  // watcher for the same id would push the count beyond two.
  fetch.mockRejectedValueOnce(new Error("Offline"));
  fetch.mockResolvedValueOnce({ ...PENDING, status: "completed", phone_number_id: "n" });
  void watchSmsPurchaseInBackground("1");
  void watchSmsPurchaseInBackground("1");
  await vi.runAllTimersAsync();
  expect(fetch).toHaveBeenCalledTimes(2);
  expect(countRefreshes()).toEqual([1, 1, 1]);
});

test("a watch gives up at its deadline, and can then start again", async () => {
  const { fetch, countRefreshes } = watch();
  void watchSmsPurchaseInBackground("1");
  await vi.runAllTimersAsync();
  expect(countRefreshes()).toEqual([0, 0, 0]);
  // The first answer now ends the watch, so it can be awaited without advancing the timers. A
  // rejection refreshes the pending requests alone.
  fetch.mockResolvedValue({ ...PENDING, status: "rejected" });
  await watchSmsPurchaseInBackground("1");
  expect(countRefreshes()).toEqual([0, 1, 0]);
});
