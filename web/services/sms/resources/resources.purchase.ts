/*
 * Buys a phone number without buying twice when an earlier attempt only seemed to fail. The ids
 * known beforehand serve as a mark; a later search looks for a matching pending request, then for
 * a matching number that is not among those ids. The hook stores the resulting request and
 * refreshes the caches that the purchase changes.
 */
import { useMutation } from "@tanstack/react-query";
import { useRef } from "react";
import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { findAdded, readIds } from "@/foundation/query/create-listed-once";
import { patchSmsInfo, smsInfoQuery } from "../info.get";
import { smsPhoneNumbersQuery } from "../phone-numbers/phone-numbers.list";
import type { SmsPurchase, SmsResourceRequest } from "../sms.types";
import { smsPendingRequestsQuery, smsResourceRequestQuery } from "./resources.get";
import { smsResourcesClient } from "./resources.instance";

interface Purchase extends SmsResourceRequest {
  /** The number was bought by an attempt that seemed to have failed, and for what the form said then. */
  isEarlier?: true;
}

/** One purchase runs at a time, and the number itself tells of one that has been completed meanwhile. */
const purchaseOnce = createOnce({
  create: (purchase: SmsPurchase): Promise<Purchase> => unwrap(smsResourcesClient.purchaseResource(purchase)),
  getMark: () => readIds(smsPhoneNumbersQuery),
  async find({ countryCode, numberType }, earlierIds): Promise<Purchase | undefined> {
    // Requests and numbers share these two fields, so one test serves both searches.
    const isRequested = (made: { country_code: string; type: string }) =>
      made.country_code === countryCode && made.type === numberType;
    const pending = (await smsPendingRequestsQuery.fetch()).find(isRequested);
    if (pending) return pending;
    const number = await findAdded(smsPhoneNumbersQuery, earlierIds, isRequested);
    // Gives the number the shape of a finished request, so callers handle both finds alike.
    return number && { ...number, id: number.phone_number_id, status: "completed" };
  },
  // Sends nothing, as a bought number cannot be altered by the new form values; it only flags the
  // find for the caller.
  update: async (made): Promise<Purchase> => ({ ...made, isEarlier: true }),
});

export function usePurchaseSmsResource() {
  // A ref keeps the attempt's state across renders without causing one.
  const attempt = useRef<unknown>(undefined);
  return useMutation({
    mutationFn: (purchase: SmsPurchase) => purchaseOnce(purchase, attempt),
    async onSuccess(request) {
      smsResourceRequestQuery.set(request.id, request);
      patchSmsInfo({ onboarded: true, setup_required: false });
      // Awaited, so the mutation stays pending until both lists have been refreshed.
      await Promise.all([smsPhoneNumbersQuery.invalidate(), smsPendingRequestsQuery.invalidate()]);
    },
    // Runs after a failure too, when the purchase may still have gone through.
    onSettled: () => void smsInfoQuery.invalidate(),
  });
}
