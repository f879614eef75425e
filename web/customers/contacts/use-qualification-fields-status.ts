/*
 * Combines a feature flag, the segment definitions and the customer property definitions into one
 * status, which tells whether the qualified-lead segment refers to a custom field.
 */
import { isInternalAccountProperty } from "@/services/customer-data/fields/account-properties";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { findQualifiedLeadSegment, segmentDefinitionsQuery } from "@/services/customer-data/segments/segments.list";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";

/**
 * `hasFields` exists only once the status is "ready", so callers have to check that first.
 */
type QualificationFieldsStatus = { status: "loading" | "unavailable" } | { status: "ready"; hasFields: boolean };

/** Whether a lead has to have any custom field to count as qualified. */
export function useQualificationFieldsStatus(): QualificationFieldsStatus {
  const flag = featureQuery.useQuery(FeatureFlag.SegmentsApiUi);
  const segments = segmentDefinitionsQuery.useQuery();
  const fields = customerPropertyDefinitionsQuery.useQuery();
  // This check must precede the next one, where a flag still without data would pass for one that
  // is off.
  if (flag.isLoading) return { status: "loading" };
  // A failure of either list is reported even while the other is loading.
  if (flag.data !== true || segments.isError || fields.isError) return { status: "unavailable" };
  if (!segments.data || !fields.data) return { status: "loading" };
  // Without such a segment, or without references in it, the list is empty and `hasFields` becomes
  // false.
  const ids = findQualifiedLeadSegment(segments.data)?.referenced_customer_properties_definitions_ids ?? [];
  const hasFields = fields.data.some((field) => !isInternalAccountProperty(field) && ids.includes(field.id));
  return { status: "ready", hasFields };
}
