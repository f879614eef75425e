import { useMutation } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { patchSmsInfo, smsInfoQuery } from "../info.get";
import { smsPhoneNumbersQuery } from "../phone-numbers/phone-numbers.list";
import type { SmsPurchase } from "../sms.types";
import { smsPendingRequestsQuery } from "./resources.get";
import { smsResourcesClient } from "./resources.instance";

export const usePurchaseSmsResource = () =>
  useMutation({
    mutationFn: (purchase: SmsPurchase) => unwrap(smsResourcesClient.purchaseResource(purchase)),
    async onSuccess() {
      patchSmsInfo({ onboarded: true, setup_required: false });
      await Promise.all([smsPhoneNumbersQuery.invalidate(), smsPendingRequestsQuery.invalidate()]);
    },
    onSettled: () => void smsInfoQuery.invalidate(),
  });
