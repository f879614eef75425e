/*
 * Keeps Twilio numbers in two linked caches: the list request stores each number as its own
 * record, and a request for a single record loads the list first and then reads it from there.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import { twilioClient } from "./twilio.instance";
import { twilioKeys } from "./twilio.keys";
import type { TwilioPhoneNumber } from "./twilio.types";

/** The service has no request for one number, so it comes with the list. */
async function fetchNumber(sid: string): Promise<TwilioPhoneNumber> {
  await twilioNumbersQuery.ensure();
  const number = twilioNumberQuery.read(sid);
  if (!number) throw new Error(`No Twilio number found for sid: ${sid}`);
  return number;
}

/**
 * fetchNumber refers to this query and the one below, which works because it runs after both are
 * defined.
 */
export const twilioNumberQuery = createEntityQuery({
  getKey: twilioKeys.number,
  fetch: fetchNumber,
  freshness: "listed",
});

export const twilioNumbersQuery = createListQuery<TwilioPhoneNumber>({
  key: twilioKeys.numbers,
  fetch: () => unwrap(twilioClient().listPhoneNumbers()),
  getId: ({ sid }) => sid,
  setEntity: twilioNumberQuery.set,
  freshness: { staleTime: 15 * MS_PER_MINUTE },
});
