export const CustomerPropertyType = {
  Bool: "bool",
  String: "string",
  Number: "number",
  Timestamp: "timestamp",
  Link: "link",
  Text: "text",
} as const;
export type CustomerPropertyType = (typeof CustomerPropertyType)[keyof typeof CustomerPropertyType];

/** A custom customer field, such as the company. */
export interface CustomerPropertyDefinition {
  /** The key of the field's value in a customer's record. */
  id: string;
  name: string;
  description?: string;
  type: CustomerPropertyType;
  /** A text field with allowed values is a single-choice field. */
  type_configuration?: { allowed_values?: string[]; format?: string };
}

export type NewCustomerPropertyDefinition = Omit<CustomerPropertyDefinition, "id">;
export type CustomerPropertyDefinitionChanges = Pick<CustomerPropertyDefinition, "id"> &
  Partial<Omit<CustomerPropertyDefinition, "id" | "type">>;

export type CustomerPropertyValue = string | number | boolean;

export interface CustomerPropertyPushes {
  customer_property_definition_created: { definition: CustomerPropertyDefinition };
  customer_property_definition_updated: { definition: CustomerPropertyDefinition };
  customer_property_definition_deleted: { id: string };
}
