/*
 * Defines the cache keys of all SMS queries under one common root. Lists and single entries differ
 * in the third part, so invalidating a list's key does not reach the entries.
 */
import type { SmsRequirementsLookup } from "./sms.types";

const SMS_API = "sms-api";

export const smsKeys = {
  info: [SMS_API, "info"],
  phoneNumbers: [SMS_API, "phone-numbers", "list"],
  phoneNumber: (id: string | null) => [SMS_API, "phone-numbers", "get", id],
  keywords: (id: string) => [SMS_API, "phone-numbers", "keywords", id],
  // Query keys are compared by content, so equal lookups share an entry.
  requirements: (lookup: SmsRequirementsLookup) => [SMS_API, "resources", "requirements", lookup],
  resourceRequest: (id: string) => [SMS_API, "resources", "get", id],
  pendingResourceRequests: [SMS_API, "resources", "list", "pending"],
  brands: [SMS_API, "brands", "list"],
  brand: (id: string) => [SMS_API, "brands", "get", id],
  campaigns: [SMS_API, "campaigns", "list"],
  campaign: (id: string) => [SMS_API, "campaigns", "get", id],
  document: (id: string) => [SMS_API, "campaigns", "documents", id],
};
