import { track } from "./analytics.instance";

/** The parts of a customer field definition that analytics events use. */
interface TrackedField {
  name: string;
  type: string;
  type_configuration?: { allowed_values?: readonly string[] };
}

const LOCATION = "custom_fields_settings";

const FIELD_TYPE_NAMES: Record<string, string> = {
  bool: "boolean",
  string: "short_text",
  number: "number",
  timestamp: "date",
  link: "link",
  text: "long_text",
  single_choice: "single_choice",
};

/** The analytics name of a customer field type. */
export const customerFieldTypeAnalyticsName = (type: string): string => FIELD_TYPE_NAMES[type] ?? type;

const describe = ({ name, type, type_configuration }: TrackedField) => ({
  property_field_name: name,
  property_field_type: customerFieldTypeAnalyticsName(type),
  property_with_allowed_values: (type_configuration?.allowed_values?.length ?? 0) > 0,
});

export function trackCustomerFieldCreated(field: TrackedField, entryPoint: string, category: string): void {
  track().customerPropertyDefinitionCreated({
    ...describe(field),
    property_entry_point: entryPoint,
    customer_field_category: category,
    location: LOCATION,
  });
}

export function trackCustomerFieldDeleted(field: TrackedField, category: string): void {
  track().customerPropertyDefinitionDeleted({
    ...describe(field),
    customer_field_category: category,
    location: LOCATION,
  });
}

interface FieldChange {
  fieldName: string;
  fieldType: string;
  withAllowedValues: boolean;
  nameChanged: boolean;
  descriptionChanged: boolean;
  customerFieldCategory: string;
  location: string;
}

export function trackCustomerFieldEdited(change: FieldChange): void {
  track().customerPropertyDefinitionEdited({
    property_field_name: change.fieldName,
    property_field_type: customerFieldTypeAnalyticsName(change.fieldType),
    property_name_changed: change.nameChanged,
    property_description_changed: change.descriptionChanged,
    property_with_allowed_values: change.withAllowedValues,
    customer_field_category: change.customerFieldCategory,
    location: change.location,
  });
}
