import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createListQuery } from "@/foundation/query/resource";
import { createFernholtClient } from "../create-fernholt-client";
import { createRecordQuery } from "../create-record-query";
import { FERNHOLT_API } from "../fernholt-api.constants";
import type { EmailDomain } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";

export const domainsKeys = {
  list: [FERNHOLT_API, "domains"],
  get: (id: string | null) => [FERNHOLT_API, "domains", id],
  checkAvailability: (name: string) => [FERNHOLT_API, "domains", "check-availability", name],
};

export const domainsClient = singleton(() => {
  const client = createFernholtClient("emailDomains");
  return {
    list: () => client.get<EmailDomain[]>(""),
    get: (id: string) => client.get<EmailDomain>(pathSegment(id)),
    create: (json: { name: string }) => client.post<EmailDomain>("", { json }),
    delete: (id: string) => client.delete<string>(pathSegment(id), { responseType: "text" }),
    checkAvailability: (json: { name: string }) => client.post<{ available: boolean }>("available", { json }),
    verify: (id: string) => client.post<EmailDomain>(`${pathSegment(id)}/verify`, { json: {} }),
  };
});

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
