/*
 * Describes the filters of the customer list: label, icon, the kind of value and, where known, the
 * choices. Native fields have fixed entries, while a custom field's description is derived from
 * its definition in the same shape, so chips and menu options can be drawn alike. The kind also
 * decides which clauses are valid, so changing it for an entry changes which of its clauses
 * survive being read from a URL.
 */
import type { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Building } from "@/icons/lib/Building";
import { Calendar } from "@/icons/lib/Calendar";
import { Call } from "@/icons/lib/Call";
import { Chats } from "@/icons/lib/Chats";
import { Crown } from "@/icons/lib/Crown";
import { EmailAt } from "@/icons/lib/EmailAt";
import { Flag } from "@/icons/lib/Flag";
import { Package } from "@/icons/lib/Package";
import { Person } from "@/icons/lib/Person";
import { Sparkles } from "@/icons/lib/Sparkles";
import { Tickets } from "@/icons/lib/Tickets";
import { Time } from "@/icons/lib/Time";
import { TrendingUp } from "@/icons/lib/TrendingUp";
import {
  type CustomerPropertyDefinition,
  CustomerPropertyType,
} from "@/services/customer-data/customer-properties.types";
import { isListedField } from "@/services/customer-data/fields/use-customer-field-category";
import { type FilterKind, getFieldChoices, getFieldFilterKind, getFieldIcon } from "../../filters/filter-value";

export interface FilterDescription {
  label: string;
  icon: IconComponent;
  kind: FilterKind;
  /**
   * Native entries leave it out, and the tile editor then supplies the items.
   */
  listItems?: PickerOption[];
  listOperators?: readonly ListFilterOperator[];
}

/** By the field that a clause names. */
export const NATIVE_FILTERS = {
  name: { label: "Name", icon: AccountCircle, kind: "string" },
  email: { label: "Email", icon: EmailAt, kind: "string" },
  phone_number: { label: "Phone", icon: Call, kind: "string" },
  suggested_email: { label: "Suggested details", icon: Sparkles, kind: "string" },
  country: { label: "Country", icon: Flag, kind: "list" },
  city: { label: "City", icon: Building, kind: "string" },
  vip: { label: "VIP", icon: Crown, kind: "bool" },
  last_activity: { label: "Last active", icon: Time, kind: "date" },
  created_at: { label: "Created", icon: Calendar, kind: "date" },
  threads_count: { label: "Chats", icon: Chats, kind: "number" },
  tickets_count: { label: "Tickets", icon: Tickets, kind: "number" },
  visits_count: { label: "Visits", icon: TrendingUp, kind: "number" },
  orders_count: { label: "Orders", icon: Package, kind: "number" },
  /** Only links to a profile set it. */
  customer_ids: { label: "Customer", icon: Person, kind: "list" },
} as const satisfies Record<string, FilterDescription>;

/**
 * `satisfies` checks the entries without widening their keys to `string`, so this is a union of
 * the exact names, and a new entry joins it by itself.
 */
export type NativeFilterKey = keyof typeof NATIVE_FILTERS;

/**
 * The key may come from a URL, so inherited names must not match: `"toString" in NATIVE_FILTERS`
 * would be true, while `Object.hasOwn` gives false.
 */
export const isNativeFilterKey = (key: string): key is NativeFilterKey => Object.hasOwn(NATIVE_FILTERS, key);

/**
 * Governs both the menu and the chips: a field that fails here isn't offered, and an existing tile
 * of it gets no description and is dropped by the filters bar.
 */
export const isFilterableField = (definition: CustomerPropertyDefinition): boolean =>
  isListedField(definition) && definition.type !== CustomerPropertyType.Text;

/**
 * Callers check `isFilterableField` first. The only list operator set here is `is`, whereas the
 * native entries name none.
 */
export const describeFieldFilter = (definition: CustomerPropertyDefinition): FilterDescription => ({
  label: definition.name,
  icon: getFieldIcon(definition),
  kind: getFieldFilterKind(definition),
  listItems: getFieldChoices(definition),
  listOperators: ["is"],
});
