/** The rule by which customers belong to a segment. */
export type SegmentNode =
  | { type: "and" | "or"; nodes: SegmentNode[] }
  | { type: "name_set" | "email_set" | "phone_number_set" }
  /** The customer has a value for that custom field. */
  | { type: "customer_property_set"; customer_property_id: string };

/** A group of customers that the service keeps up to date. */
export interface SegmentDefinition {
  segment_id: number;
  segment_type: "lead" | "qualified_lead" | "custom";
  definition: SegmentNode;
}
