/*
 * Maps requirement lookups, purchases and purchase requests to calls on the shared SMS client.
 */
import { pathSegment } from "@/foundation/http/join-url";
import { smsClient } from "../sms.instance";
import type { SmsNumberRequirement, SmsPurchase, SmsRequirementsLookup, SmsResourceRequest } from "../sms.types";

function toQuery({ numberType, countryCode, clientType, capabilities }: SmsRequirementsLookup): URLSearchParams {
  const query = new URLSearchParams({ numberType, countryCode });
  if (clientType) query.set("clientType", clientType);
  // An absent or empty list leaves the parameter out; ["x", "y"] becomes one value, "x,y", and not
  // two parameters.
  if (capabilities?.length) query.set("capabilities", capabilities.join(","));
  return query;
}

export const smsResourcesClient = {
  requirementsLookup: (lookup: SmsRequirementsLookup) =>
    smsClient().get<{ requirements: SmsNumberRequirement[] }>(`resources/requirements?${toQuery(lookup)}`),
  // Opts out of retries, since repeating a purchase whose answer was lost could buy a second
  // number.
  purchaseResource: (json: SmsPurchase) => smsClient().post<SmsResourceRequest>("resources", { json, dontRetry: true }),
  getResourceRequest: (id: string) => smsClient().get<SmsResourceRequest>(`resources/${pathSegment(id)}`),
  listPendingResourceRequests: () => smsClient().get<{ resource_requests: SmsResourceRequest[] }>("resources"),
};
