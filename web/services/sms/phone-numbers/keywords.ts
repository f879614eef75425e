import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { smsKeys } from "../sms.keys";
import type { SmsKeywordReplies } from "../sms.types";
import { smsPhoneNumbersClient } from "./phone-numbers.instance";
import { smsPhoneNumbersQuery } from "./phone-numbers.list";

export const smsKeywordsQuery = createEntityQuery<SmsKeywordReplies>({
  getKey: smsKeys.keywords,
  fetch: (id) => unwrap(smsPhoneNumbersClient.getKeywords(id)),
});

export const useUpdateSmsKeywords = createMutationHook({
  mutationFn: ({ id, keywords }: { id: string; keywords: SmsKeywordReplies }) =>
    unwrap(smsPhoneNumbersClient.updateKeywords(id, keywords)),
  onSuccess(_, { id, keywords }) {
    smsKeywordsQuery.set(id, keywords);
    // The replies may be all that kept the number from being active.
    void smsPhoneNumbersQuery.invalidate();
  },
});
