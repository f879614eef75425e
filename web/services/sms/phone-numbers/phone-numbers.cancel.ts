/*
 * Cancels a number, then drops it from both phone-number caches at once and refetches, without
 * waiting, the channel info and routing rules that may have depended on it.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { smsRouting } from "../../channel-routing/channel-routing";
import { smsInfoQuery } from "../info.get";
import { smsPhoneNumbersClient } from "./phone-numbers.instance";
import { smsPhoneNumberQuery, smsPhoneNumbersQuery } from "./phone-numbers.list";

export const useCancelSmsPhoneNumber = createMutationHook({
  mutationFn: (id: string) => unwrapDeletion(smsPhoneNumbersClient.cancel(id)),
  onSuccess(_, id) {
    // The list and the single entry are separate caches, so each has to forget the number.
    smsPhoneNumbersQuery.removeId(id);
    smsPhoneNumberQuery.remove(id);
    // The last number takes the channel's connection with it.
    void smsInfoQuery.invalidate();
    void smsRouting.rulesQuery.invalidate();
  },
});
