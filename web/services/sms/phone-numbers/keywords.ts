import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { smsKeys } from "../sms.keys";
import type { SmsKeywordReplies } from "../sms.types";
import { smsPhoneNumbersClient } from "./phone-numbers.instance";
import { smsPhoneNumbersQuery } from "./phone-numbers.list";

export const smsKeywordsQuery = createEntityQuery<SmsKeywordReplies>({
  getKey: smsKeys.keywords,
  fetch: (id) => unwrap(smsPhoneNumbersClient.getKeywords(id)),
  freshness: "minute",
});

interface KeywordsUpdate {
  id: string;
  /** The replies, by keyword. */
  messages: Record<string, string>;
  opened: Record<string, string>;
}

export const useUpdateSmsKeywords = createMutationHook({
  async mutationFn({ id, messages, opened }: KeywordsUpdate) {
    const stored = await smsKeywordsQuery.fetch(id);
    const storedMessages = Object.fromEntries(stored.replies.map(({ keyword, message }) => [keyword, message]));
    const changed = rebaseFields(opened, messages, storedMessages, id);
    // The record is replaced as a whole, and may have keywords that the form doesn't show.
    const others = stored.replies.filter(({ keyword }) => !Object.hasOwn(changed, keyword));
    const replies = Object.entries(changed).map(([keyword, message = ""]) => ({ keyword, message }));
    const keywords = { ...stored, replies: [...replies, ...others] };
    await unwrap(smsPhoneNumbersClient.updateKeywords(id, keywords));
    return keywords;
  },
  onSuccess(keywords, { id }) {
    smsKeywordsQuery.set(id, keywords);
    // The replies may be all that kept the number from being active.
    void smsPhoneNumbersQuery.invalidate();
  },
});
