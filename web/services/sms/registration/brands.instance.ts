/*
 * Maps the brand operations to requests on the shared SMS client; create and update take the same
 * full payload.
 */
import { pathSegment } from "@/foundation/http/join-url";
import { smsClient } from "../sms.instance";
import type { SmsBrand, SmsBrandPayload } from "./registration.types";

const at = (id: string) => `brands/${pathSegment(id)}`;

export const smsBrandsClient = {
  create: (json: SmsBrandPayload) => smsClient().post<SmsBrand>("brands", { json }),
  list: () => smsClient().get<{ brands: SmsBrand[] }>("brands"),
  get: (id: string) => smsClient().get<SmsBrand>(at(id)),
  update: (id: string, json: SmsBrandPayload) => smsClient().put<SmsBrand>(at(id), { json }),
  delete: (id: string) => smsClient().delete(at(id)),
  // Sends no body, and reads the answer as text because it is not a brand.
  register: (id: string) => smsClient().post<string>(`${at(id)}/register`, { responseType: "text", kind: "change" }),
};
