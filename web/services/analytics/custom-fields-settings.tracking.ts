/*
 * Translates customer field changes and lead qualification actions into analytics events. Created,
 * deleted and edited events share one description of the field, to which each function adds its
 * own context. The lead qualification events carry no field description, but share a fixed
 * placement in the customer details panel.
 */
import { track } from "./analytics.instance";
import { AnalyticsPlacement } from "./chats/chat-analytics.constants";

/** The parts of a customer field definition that analytics events use. */
interface TrackedField {
  name: string;
  type: string;
  type_configuration?: { allowed_values?: readonly string[] };
}

export const FIELD_SETTINGS_LOCATION = "custom_fields_settings";

/**
 * Keys are the field types of the definitions, values the names used in reports. Note that string
 * is the short text and text the long one.
 */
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

/**
 * The allowed values themselves are not sent, only whether there are some; a missing list and an
 * empty one both give false.
 */
const describe = ({ name, type, type_configuration }: TrackedField) => ({
  property_field_name: name,
  property_field_type: customerFieldTypeAnalyticsName(type),
  property_with_allowed_values: (type_configuration?.allowed_values?.length ?? 0) > 0,
});

interface FieldCreation {
  entryPoint: string;
  category: string;
  /**
   * Falls back to the settings page when omitted.
   */
  location?: string;
  placement?: string;
}

export function trackCustomerFieldCreated(field: TrackedField, creation: FieldCreation): void {
  // The default replaces only undefined, so an empty location would be sent as it is. The local
  // placement hides the module constant of the same name, so a creation without one is reported
  // without a placement.
  const { entryPoint, category, location = FIELD_SETTINGS_LOCATION, placement } = creation;
  track().customerPropertyDefinitionCreated({
    ...describe(field),
    property_entry_point: entryPoint,
    customer_field_category: category,
    location,
    placement,
  });
}

/**
 * Takes no location, since deletions are always attributed to the settings page.
 */
export function trackCustomerFieldDeleted(field: TrackedField, category: string): void {
  track().customerPropertyDefinitionDeleted({
    ...describe(field),
    customer_field_category: category,
    location: FIELD_SETTINGS_LOCATION,
  });
}

/**
 * The caller compares the old and new definitions; only the outcome is passed on.
 */
interface FieldChange {
  nameChanged: boolean;
  descriptionChanged: boolean;
  category: string;
  location: string;
}

/**
 * The field description is built from the definition passed in, so the caller decides whether the
 * old or new name is reported.
 */
export function trackCustomerFieldEdited(field: TrackedField, change: FieldChange): void {
  track().customerPropertyDefinitionEdited({
    ...describe(field),
    property_name_changed: change.nameChanged,
    property_description_changed: change.descriptionChanged,
    customer_field_category: change.category,
    location: change.location,
  });
}

/**
 * Used by the two functions below, not by the field events above.
 */
const placement = AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL;

export function trackAddQualificationFieldClicked(click_source: string): void {
  track().addQualificationFieldClicked({ click_source, location: "qualification_details_card", placement });
}

export function trackLeadQualificationFormCompleted(filled_properties_count: number, location: string): void {
  track().leadQualificationFormCompleted({ filled_properties_count, location, placement });
}
