/*
 * Fetches the linked Twilio account. The service answers 404 when there is none, which is a normal
 * state here, so only other errors are thrown and make the query fail.
 */
import { HttpStatus } from "@/foundation/http/http-status";
import { createEntityQuery } from "@/foundation/query/resource";
import { twilioClient } from "./twilio.instance";
import { twilioKeys } from "./twilio.keys";
import type { TwilioAccount } from "./twilio.types";

/** Null while no Twilio account is linked. */
export const twilioAccountQuery = createEntityQuery<TwilioAccount | null, void>({
  getKey: () => twilioKeys.account,
  async fetch() {
    const { result, error } = await twilioClient().getAccount();
    if (error && error.status !== HttpStatus.NotFound) throw error;
    return result;
  },
  freshness: "minute",
});
