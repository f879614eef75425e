/*
 * Asks the service which provider hosts an e-mail address and caches the answer for each address.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { FERNHOLT_API } from "../fernholt-api.constants";
import { forwardingEmailsClient } from "./forwarding-emails.instance";

/** Who hosts an e-mail address, keyed by the address. */
export const emailProviderQuery = createEntityQuery({
  // The address is used as given, so two spellings of it make two entries. `provider` keeps them
  // apart from other entries about forwarding e-mails.
  getKey: (email: string) => [FERNHOLT_API, "forwarding-emails", "provider", email],
  fetch: (email) => unwrap(forwardingEmailsClient().detectProvider(email)),
  freshness: "fixed",
});
