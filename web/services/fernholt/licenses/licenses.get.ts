import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import { createRecordQuery } from "../create-record-query";
import { FERNHOLT_API } from "../fernholt-api.constants";
import type { FernholtLicense } from "../help-desk.types";
import { onTicketPush } from "../socket/ticket-pushes";

export const licensesClient = singleton(() => {
  const client = createFernholtClient("licenses");
  return { get: (id: string) => client.get<FernholtLicense>(pathSegment(id)) };
});

/** The help desk's record of the whole business, under its number as text. */
export const licenseQuery = createRecordQuery<FernholtLicense>({
  getKey: (id) => [FERNHOLT_API, "licenses", id],
  fetch: (id) => unwrap(licensesClient().get(id)),
});

onTicketPush("licenses", ({ payload }) => {
  const license = payload?.doc as FernholtLicense | undefined;
  if (license) licenseQuery.set(String(license.ID), license);
});
