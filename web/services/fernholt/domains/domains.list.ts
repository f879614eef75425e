/*
 * Holds the cached e-mail domains and, as soon as the module is imported, subscribes them to the
 * service's pushes.
 */
import { showToast } from "@/design-system/toast/toasts";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { createRecordCollection } from "../create-record-collection";
import type { EmailDomain } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { domainsClient } from "./domains.instance";
import { domainsKeys } from "./domains.keys";

export const emailDomains = createRecordCollection<EmailDomain>({
  keys: domainsKeys,
  getClient: domainsClient,
  freshness: "pushed",
});

followRecords(
  "emailDomains",
  {
    ...emailDomains,
    // Replaces the collection's own `remove` for pushes only: a direct call of
    // `emailDomains.remove` shows no toast. The optional chaining covers environments without a
    // `location`.
    remove(id) {
      if (globalThis.location?.pathname.includes(SettingsPaths.EMAIL_DOMAINS))
        showToast({ kind: "success", content: "Domain deleted." });
      emailDomains.remove(id);
    },
  },
  "domain",
);
