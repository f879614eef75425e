/*
 * Caches what the purchase of a number depends on: the requirements of a country and number type,
 * single purchase requests, and the list of pending ones.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { smsKeys } from "../sms.keys";
import type { SmsNumberRequirement, SmsRequirementsLookup, SmsResourceRequest } from "../sms.types";
import { smsResourcesClient } from "./resources.instance";

/**
 * The whole lookup is part of the key, so each combination of its values has its own entry.
 */
export const smsRequirementsQuery = createEntityQuery<SmsNumberRequirement[], SmsRequirementsLookup>({
  getKey: smsKeys.requirements,
  fetch: async (lookup) => (await unwrap(smsResourcesClient.requirementsLookup(lookup))).requirements,
  freshness: "fixed",
});

/**
 * A successful purchase writes its request here directly, before any fetch.
 */
export const smsResourceRequestQuery = createEntityQuery<SmsResourceRequest>({
  getKey: smsKeys.resourceRequest,
  fetch: (id) => unwrap(smsResourcesClient.getResourceRequest(id)),
  freshness: "minute",
});

export const smsPendingRequestsQuery = createEntityQuery<SmsResourceRequest[], void>({
  getKey: () => smsKeys.pendingResourceRequests,
  fetch: async () => (await unwrap(smsResourcesClient.listPendingResourceRequests())).resource_requests,
  freshness: "minute",
});
