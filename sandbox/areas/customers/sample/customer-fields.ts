import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { CONTACT_REQUIREMENT } from "@/services/customer-data/segments/segment-tree";
import type { SegmentDefinition } from "@/services/customer-data/segments.types";
import { idFrom } from "../../../core/ids";
import { daysAgo } from "../../../core/workspace";

const COMPANY = idFrom("customer field Company");

/** What the shop notes about its customers. */
export const createCustomerFields = (): CustomerPropertyDefinition[] => [
  { id: COMPANY, name: "Company", description: "For orders of 25 pieces and more.", type: "string" },
  {
    id: idFrom("customer field Light"),
    name: "Light at home",
    type: "string",
    type_configuration: { allowed_values: ["Bright", "Half shade", "Dark"] },
  },
  { id: idFrom("customer field Newsletter"), name: "Newsletter", type: "bool" },
];

export const createLeadSegment = (): SegmentDefinition => ({
  segment_id: 1,
  segment_type: "lead",
  definition: CONTACT_REQUIREMENT,
});

export const createSegments = (): SegmentDefinition[] => [
  createLeadSegment(),
  {
    segment_id: 2,
    segment_type: "qualified_lead",
    definition: {
      type: "and",
      nodes: [CONTACT_REQUIREMENT, { type: "customer_property_set", customer_property_id: COMPANY }],
    },
    updated_at: daysAgo(120),
  },
];
