/*
 * Maps each kind of customer field to its label and icon, and works out which kind a definition
 * is. `isSupportedFieldType` guards the table: a definition that fails it has no entry to look up.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Calendar } from "@/icons/lib/Calendar";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Link } from "@/icons/lib/Link";
import { List } from "@/icons/lib/List";
import { TextBlock } from "@/icons/lib/TextBlock";
import { TextFields } from "@/icons/lib/TextFields";
import { ToggleLeft } from "@/icons/lib/ToggleLeft";
import { type CustomerPropertyDefinition, CustomerPropertyType } from "../customer-properties.types";

export const SINGLE_CHOICE = "single_choice";

/** The kinds of field that users tell apart: the stored types, and single choice, which is stored as a string. */
export type CustomerFieldTypeKey = CustomerPropertyType | typeof SINGLE_CHOICE;

/**
 * The `Record` type makes a new stored type fail to compile until it has an entry. The order of
 * the entries is also the order of `CUSTOMER_FIELD_TYPE_KEYS`.
 */
export const CUSTOMER_FIELD_TYPES: Record<CustomerFieldTypeKey, { label: string; icon: IconComponent }> = {
  string: { label: "Short text", icon: TextFields },
  text: { label: "Long text", icon: TextBlock },
  single_choice: { label: "Single choice", icon: List },
  number: { label: "Number", icon: CannedResponse },
  timestamp: { label: "Date", icon: Calendar },
  link: { label: "Link", icon: Link },
  bool: { label: "Yes or no", icon: ToggleLeft },
};

export const CUSTOMER_FIELD_TYPE_KEYS = Object.keys(CUSTOMER_FIELD_TYPES) as CustomerFieldTypeKey[];

type TypedField = Pick<CustomerPropertyDefinition, "type" | "type_configuration">;

export function getFieldTypeKey({ type, type_configuration }: TypedField): CustomerFieldTypeKey {
  // An empty `allowed_values` doesn't count: such a field stays a `string`.
  return type === CustomerPropertyType.String && type_configuration?.allowed_values?.length ? SINGLE_CHOICE : type;
}

/**
 * Shared by all callers, so lists that check the same definitions repeatedly don't repeat the
 * warning.
 */
const reportedTypes = new Set<string>();

/** The service may know types that this version doesn't. Each of those is reported once. */
export function isSupportedFieldType({ type }: TypedField): boolean {
  // `Object.hasOwn` ignores inherited names, so a type called `toString` wouldn't pass as known.
  if (Object.hasOwn(CUSTOMER_FIELD_TYPES, type)) return true;
  if (!reportedTypes.has(type)) console.warn(`Customer fields of the type "${type}" aren't supported`);
  reportedTypes.add(type);
  return false;
}
