import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { createRecordQuery } from "../create-record-query";
import type { EmailDomain } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { domainsClient } from "./domains.instance";
import { domainsKeys } from "./domains.keys";

export const domainQuery = createRecordQuery<EmailDomain>({
  getKey: domainsKeys.get,
  fetch: (id) => unwrap(domainsClient().get(id)),
});

export const domainsQuery = createListQuery({
  key: domainsKeys.list,
  fetch: () => unwrap(domainsClient().list()),
  getId: (domain) => domain.ID,
  setEntity: domainQuery.set,
});

export async function addDomain(domain: EmailDomain): Promise<void> {
  domainQuery.set(domain.ID, domain);
  await domainsQuery.addId(domain.ID);
}

export function removeDomain(id: string): void {
  domainsQuery.removeId(id);
  domainQuery.remove(id);
}

followRecords("emailDomains", { set: domainQuery.set, add: addDomain, remove: removeDomain });
