/*
 * Provides the shared client for the business's e-mail domains. Unlike the usual record requests,
 * it has no update, but it can check a name's availability and verify a domain.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { EmailDomain } from "../help-desk.types";

export const domainsClient = singleton(() => {
  const client = createFernholtClient("emailDomains");
  return {
    list: () => client.get<EmailDomain[]>(""),
    get: (id: string) => client.get<EmailDomain>(pathSegment(id)),
    create: (json: { name: string }) => client.post<EmailDomain>("", { json }),
    delete: (id: string) => client.delete<string>(pathSegment(id), { responseType: "text" }),
    // Asks about a name rather than a record, so the path is fixed and the name travels in the
    // body.
    checkAvailability: (json: { name: string }) => client.post<{ available: boolean }>("available", { json }),
    verify: (id: string) => client.post<EmailDomain>(`${pathSegment(id)}/verify`, { json: {} }),
  };
});
