export const SegmentType = { Lead: "lead", QualifiedLead: "qualified_lead", Custom: "custom" } as const;
export type SegmentType = (typeof SegmentType)[keyof typeof SegmentType];

export const SegmentLimits = { MaxActiveDefinitions: 10, MaxNodesPerDefinition: 20 } as const;

export interface SegmentGroupNode {
  type: "and" | "or";
  nodes: SegmentNode[];
}

/** The rule by which customers belong to a segment. */
export type SegmentNode =
  | SegmentGroupNode
  | { type: "name_set" | "email_set" | "phone_number_set" }
  /** The customer has a value for that custom field. */
  | { type: "customer_property_set"; customer_property_id: string }
  /** The customer was active within that many days. */
  | { type: "last_active_days_ago"; days: number };

/** A group of customers that the service keeps up to date. */
export interface SegmentDefinition {
  segment_id: number;
  segment_type: SegmentType;
  /** Only custom segments have one. */
  name?: string;
  definition: SegmentNode;
  /** The custom fields that the rule uses. */
  referenced_customer_properties_definitions_ids?: string[];
  /** When the rule last changed. A customer's membership follows with their next change. */
  updated_at?: string;
}

export type NewSegmentDefinition = Pick<SegmentDefinition, "segment_type" | "name" | "definition">;
export type SegmentDefinitionChanges = Pick<SegmentDefinition, "segment_id" | "name" | "definition">;
