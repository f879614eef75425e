import { useMutation } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { findAdded } from "@/foundation/query/create-listed-once";
import { patchSmsInfo, smsInfoQuery } from "../info.get";
import { smsPhoneNumbersQuery } from "../phone-numbers/phone-numbers.list";
import type { SmsPurchase, SmsResourceRequest } from "../sms.types";
import { smsPendingRequestsQuery, smsResourceRequestQuery } from "./resources.get";
import { smsResourcesClient } from "./resources.instance";

/** One purchase runs at a time, and the number itself tells of one that has been completed meanwhile. */
const purchaseOnce = createOnce({
  create: (purchase: SmsPurchase) => unwrap(smsResourcesClient.purchaseResource(purchase)),
  getMark: smsPhoneNumbersQuery.ensure,
  async find({ countryCode, numberType }, earlierIds): Promise<SmsResourceRequest | undefined> {
    const isRequested = (made: { country_code: string; type: string }) =>
      made.country_code === countryCode && made.type === numberType;
    const pending = (await smsPendingRequestsQuery.fetch()).find(isRequested);
    if (pending) return pending;
    const number = await findAdded(smsPhoneNumbersQuery, earlierIds, isRequested);
    return number && { ...number, id: number.phone_number_id, status: "completed" };
  },
});

export const usePurchaseSmsResource = () =>
  useMutation({
    mutationFn: (purchase: SmsPurchase) => purchaseOnce(purchase),
    async onSuccess(request) {
      smsResourceRequestQuery.set(request.id, request);
      patchSmsInfo({ onboarded: true, setup_required: false });
      await Promise.all([smsPhoneNumbersQuery.invalidate(), smsPendingRequestsQuery.invalidate()]);
    },
    onSettled: () => void smsInfoQuery.invalidate(),
  });
