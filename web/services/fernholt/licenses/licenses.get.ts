/*
 * Caches single licenses and overwrites them with the copies that socket pushes bring. The push
 * handler is registered when this module loads, so licenses are followed only from then on.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createRecordQuery } from "../create-record-query";
import type { FernholtLicense } from "../help-desk.types";
import { onTicketPush } from "../socket/ticket-pushes";
import { licensesClient } from "./licenses.instance";
import { licensesKeys } from "./licenses.keys";

/** The business's help-desk license, keyed by its id as a string. */
export const licenseQuery = createRecordQuery<FernholtLicense>({
  getKey: licensesKeys.get,
  fetch: (id) => unwrap(licensesClient().get(id)),
  freshness: "pushed",
});

onTicketPush("licenses", ({ payload }) => {
  const license = payload?.doc as FernholtLicense | undefined;
  // A push without a document changes nothing. The numeric ID becomes a string because `123` and
  // `"123"` would be two different cache keys.
  if (license) licenseQuery.set(String(license.ID), license);
});
