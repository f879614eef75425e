/*
 * Maps the phone-number operations to requests on the shared SMS client, with ids passed through
 * `pathSegment` before they enter a path.
 */
import { pathSegment } from "@/foundation/http/join-url";
import { smsClient } from "../sms.instance";
import type { SmsKeywordReplies, SmsPhoneNumber } from "../sms.types";

const at = (id: string) => `phone-numbers/${pathSegment(id)}`;

export const smsPhoneNumbersClient = {
  list: () => smsClient().get<{ phone_numbers: SmsPhoneNumber[] }>("phone-numbers"),
  // Opts out of retries, as a repeated cancellation could meet a number that is already gone.
  cancel: (id: string) => smsClient().delete(at(id), { dontRetry: true }),
  getKeywords: (id: string) => smsClient().get<SmsKeywordReplies>(`${at(id)}/keywords`),
  updateKeywords: (id: string, json: SmsKeywordReplies) =>
    smsClient().put<string>(`${at(id)}/keywords`, { json, responseType: "text" }),
};
