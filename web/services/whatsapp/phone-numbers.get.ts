/*
 * Loads the WhatsApp numbers as one list and keeps each number in an entry of its own. The two
 * queries depend on each other: the list stores its numbers through `whatsAppNumberQuery.set`, and
 * fetching one number means ensuring the list and then reading that number's entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import { whatsAppNumbersKeys } from "./phone-numbers.keys";
import { whatsAppClient } from "./whatsapp.instance";
import type { WhatsAppPhoneNumber } from "./whatsapp.types";

/** The service has no request for one number, so it comes with the list. */
async function fetchNumber(id: string): Promise<WhatsAppPhoneNumber> {
  // Has to come first, since loading the list is what fills the entry read next.
  await whatsAppNumbersQuery.ensure();
  const number = whatsAppNumberQuery.read(id);
  // The list is there but lacks this id, so the query fails instead of ending without data.
  if (!number) throw new Error(`No WhatsApp number data found for id: ${id}`);
  return number;
}

export const whatsAppNumberQuery = createEntityQuery({
  getKey: whatsAppNumbersKeys.get,
  fetch: fetchNumber,
  freshness: "listed",
});

/**
 * Must stay below `whatsAppNumberQuery`, whose `set` is read as soon as the module loads. The
 * reverse reference in `fetchNumber` is resolved only when that function runs.
 */
export const whatsAppNumbersQuery = createListQuery<WhatsAppPhoneNumber>({
  key: whatsAppNumbersKeys.list,
  fetch: () => unwrap(whatsAppClient().list()),
  getId: ({ id }) => id,
  setEntity: whatsAppNumberQuery.set,
  freshness: "minute",
});

/** Suspends until the list is there. */
export const useWhatsAppNumbers = () =>
  useCachedEntities<WhatsAppPhoneNumber>(whatsAppNumbersQuery.useSuspenseQuery().data, whatsAppNumbersKeys.get);
