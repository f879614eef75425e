/*
 * Loads the numbers in one request and spreads them over the cache: the list query hands out ids,
 * and each number sits under its own key. A single number has no request of its own, so its query
 * first ensures the list and then reads the entry that the list wrote.
 */
import { unwrap } from "@/foundation/http/api-client";
import { setQuery } from "@/foundation/query/cache-writes";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createEntityQuery, createListQuery, type HookOptions } from "@/foundation/query/resource";
import { smsKeys } from "../sms.keys";
import type { SmsPhoneNumber } from "../sms.types";
import { SmsApiError } from "../sms-api.error";
import { smsPhoneNumbersClient } from "./phone-numbers.instance";

export const smsPhoneNumbersQuery = createListQuery<SmsPhoneNumber>({
  key: smsKeys.phoneNumbers,
  fetch: async () => (await unwrap(smsPhoneNumbersClient.list())).phone_numbers,
  getId: (number) => number.phone_number_id,
  // Has to be the key that `smsPhoneNumberQuery` uses, or its `read` would miss what the list
  // stored.
  setEntity: (id, number) => setQuery(smsKeys.phoneNumber(id), number),
  // Carriers change a number's status, and no push reports it.
  freshness: "minute",
});

/** A cancelled number may still be cached, so the list decides whether it exists. */
export function readListedSmsPhoneNumber(ids: string[], id: string): SmsPhoneNumber {
  const number = ids.includes(id) ? smsPhoneNumberQuery.read(id) : undefined;
  // Covers both an id that is not listed and a listed id whose entry is not cached.
  if (!number) throw new SmsApiError(`Phone number ${id} not found`);
  return number;
}

export const smsPhoneNumberQuery = createEntityQuery<SmsPhoneNumber>({
  getKey: smsKeys.phoneNumber,
  fetch: async (id): Promise<SmsPhoneNumber> => readListedSmsPhoneNumber(await smsPhoneNumbersQuery.ensure(), id),
  freshness: "listed",
});

export function useSmsPhoneNumbers(options?: HookOptions<string[]>) {
  const query = smsPhoneNumbersQuery.useQuery(options);
  // `query.data` holds ids only, so the numbers themselves are looked up in their cache entries.
  return { query, phoneNumbers: useCachedEntities<SmsPhoneNumber>(query.data, smsKeys.phoneNumber) };
}
