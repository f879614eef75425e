/*
 * Caches the WhatsApp info as a single entity without an id, so its key is constant and updates
 * pass undefined as the id.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { WHATSAPP_API } from "./phone-numbers.keys";
import { whatsAppClient } from "./whatsapp.instance";
import type { WhatsAppInfo } from "./whatsapp.types";

export const whatsAppInfoQuery = createEntityQuery<WhatsAppInfo, void>({
  getKey: () => [WHATSAPP_API, "info"],
  fetch: () => unwrap(whatsAppClient().getInfo()),
  freshness: "minute",
});
