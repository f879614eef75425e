/*
 * Follows a purchase by polling its request every two seconds, as a hook for a view that waits up
 * to a minute and as a loop that goes on for fifteen in the background. Both read the request
 * through `toPurchaseStatus`, so they agree on when a purchase has ended. A set of ids shared by
 * the module keeps the loop to one per purchase.
 */
import { useEffect, useState } from "react";
import { sleep } from "@/foundation/async/promise-utils";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { smsInfoQuery } from "@/services/sms/info.get";
import { smsPhoneNumbersQuery } from "@/services/sms/phone-numbers/phone-numbers.list";
import { smsPendingRequestsQuery, smsResourceRequestQuery } from "@/services/sms/resources/resources.get";
import type { SmsResourceRequest } from "@/services/sms/sms.types";

const POLL_INTERVAL = 2_000;
const WAITING_LIMIT = MS_PER_MINUTE;
const BACKGROUND_LIMIT = 15 * MS_PER_MINUTE;

export type SmsPurchaseStatus =
  { kind: "pending" | "rejected" | "timed-out" } | { kind: "completed"; phoneNumberId: string };

function toPurchaseStatus(request: SmsResourceRequest | undefined): SmsPurchaseStatus {
  // A completed request without a phone number id still counts as pending, so polling goes on
  // until there is a number to open.
  if (request?.status === "completed" && request.phone_number_id)
    return { kind: "completed", phoneNumberId: request.phone_number_id };
  return { kind: request?.status === "rejected" ? "rejected" : "pending" };
}

/** Refreshes what a finished purchase has changed. */
export async function refreshAfterPurchase(isCompleted: boolean): Promise<void> {
  // The pending list changes with either outcome; the numbers and the info change only when a
  // number was gained.
  await Promise.all([
    smsPendingRequestsQuery.invalidate(),
    ...(isCompleted ? [smsPhoneNumbersQuery.invalidate(), smsInfoQuery.invalidate()] : []),
  ]);
}

/** Polls the purchase until it has ended, or until the timeout. */
export function useSmsPurchaseStatus(resourceId: string | null, timeout = WAITING_LIMIT): SmsPurchaseStatus {
  // Holds the id that timed out instead of a flag, so another id starts out fresh without a reset.
  const [timedOutId, setTimedOutId] = useState<string>();
  useEffect(() => {
    if (resourceId === null) return;
    const timer = setTimeout(() => setTimedOutId(resourceId), timeout);
    return () => clearTimeout(timer);
  }, [resourceId, timeout]);

  const hasTimedOut = timedOutId === resourceId;
  const { data } = smsResourceRequestQuery.useQuery(resourceId ?? "", {
    enabled: resourceId !== null && !hasTimedOut,
    // Returns false once the purchase has ended, which stops the polling.
    refetchInterval: ({ state }) => toPurchaseStatus(state.data).kind === "pending" && POLL_INTERVAL,
    refetchIntervalInBackground: true,
  });
  const status = toPurchaseStatus(data);
  // An outcome that has already arrived wins over the timeout.
  return hasTimedOut && status.kind === "pending" ? { kind: "timed-out" } : status;
}

const watchedIds = new Set<string>();

/** Follows a purchase that no wizard waits for, so that its pending row turns into a number. Never rejects. */
export async function watchSmsPurchaseInBackground(resourceId: string): Promise<void> {
  // The check and the entry both happen before the first await, so two calls in a row can't both
  // start a loop.
  if (watchedIds.has(resourceId)) return;
  watchedIds.add(resourceId);
  const deadline = Date.now() + BACKGROUND_LIMIT;
  for (;;) {
    // A failed request says nothing about the purchase, so it counts as pending.
    const { kind } = toPurchaseStatus(await smsResourceRequestQuery.fetch(resourceId).catch(() => undefined));
    if (kind !== "pending") await refreshAfterPurchase(kind === "completed");
    // The deadline is checked after the fetch, so each watch asks at least once and a late outcome
    // still refreshes the lists.
    if (kind !== "pending" || Date.now() >= deadline) break;
    await sleep(POLL_INTERVAL);
  }
  watchedIds.delete(resourceId);
}
