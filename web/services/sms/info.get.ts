/*
 * Reads the SMS info through a query with a single fixed key, and lets other code change the
 * cached copy under that key without a new request.
 */
import { unwrap } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { createEntityQuery } from "@/foundation/query/resource";
import { smsClient } from "./sms.instance";
import { smsKeys } from "./sms.keys";
import type { SmsInfo } from "./sms.types";

export const smsInfoQuery = createEntityQuery<SmsInfo, void>({
  getKey: () => smsKeys.info,
  fetch: () => unwrap(smsClient().get<SmsInfo>("info")),
  freshness: "minute",
});

/** Merges the fields into the cached info, if there is one. */
export function patchSmsInfo(fields: Partial<SmsInfo>): void {
  // The merge is shallow: a nested object in `fields` replaces the cached one whole.
  patchQuery<SmsInfo>(smsKeys.info, (info) => ({ ...info, ...fields }));
}
