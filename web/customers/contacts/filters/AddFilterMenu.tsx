/*
 * Builds the menu that starts a new filter in the customer list. Native filters come from the
 * catalog and custom fields from the loaded property definitions; both become menu options that
 * hand a field name to `onSelectFilter`. Nothing is filtered here, since the parent decides what a
 * picked field leads to. Options that don't apply to the viewer, the segment or the store are
 * dropped first, and a group left without options is dropped with them.
 */
import type { ReactNode } from "react";
import { isVipFeatureNew, VipNewBadge } from "@/customer-details/vip/use-vip-customer-action-item";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { FilterBarButton } from "@/design-system/filter/FilterBarButton";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { Click } from "@/icons/lib/Click";
import { Contact } from "@/icons/lib/Contact";
import { Filter } from "@/icons/lib/Filter";
import { Place } from "@/icons/lib/Place";
import { TextFields } from "@/icons/lib/TextFields";
import { toPropertyField } from "@/services/customer-data/customer-filters";
import { useCustomerEmailHidden, useCustomerPhoneHidden } from "@/services/customer-data/hidden-contact-data";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { useEcommerceStatus } from "@/services/store-orders/use-sales-tracking";
import { ContactSegmentId } from "../../segments/customer-segment";
import { useCustomerList } from "../customer-list-context";
import { describeFieldFilter, isFilterableField, NATIVE_FILTERS, type NativeFilterKey } from "./filter-catalog";

const renderItem = ({ label, icon }: { label: string; icon: IconComponent }, tag?: ReactNode) => (
  <ListItem leftNode={<Icon source={icon} size="small" />} rightNode={tag}>
    {label}
  </ListItem>
);

/**
 * Gives an array of one option or none, so that callers can spread it: a group without options
 * vanishes instead of opening an empty submenu.
 */
const group = (label: string, icon: IconComponent, options: ActionMenuOption[]): ActionMenuOption[] =>
  options.length > 0 ? [{ key: label, element: renderItem({ label, icon }), options }] : [];

interface AddFilterMenuProps {
  isSuggestedOptionHidden: boolean;
  /** Receives the field for the new filter's clause. */
  onSelectFilter: (field: string) => void;
}

export function AddFilterMenu({ isSuggestedOptionHidden, onSelectFilter }: AddFilterMenuProps) {
  // The list is empty until the definitions load, so the "Customer fields" group is missing at
  // first and appears later.
  const { data: definitions = [] } = customerPropertyDefinitionsQuery.useQuery();
  const isEmailHidden = useCustomerEmailHidden();
  // A key that isn't listed counts as visible, because `undefined` is falsy in the filter below.
  // Orders stay hidden while the store status loads, since `!undefined` is true. Some entries call
  // hooks, so none of them may move behind a condition or a short-circuit.
  const isHidden: Partial<Record<NativeFilterKey, boolean>> = {
    email: isEmailHidden,
    suggested_email: isEmailHidden || isSuggestedOptionHidden,
    phone_number: useCustomerPhoneHidden(),
    orders_count: !useEcommerceStatus().data?.enabled,
    vip: useCustomerList().segment.id === ContactSegmentId.Vip,
  };
  // Keeps the order of the given keys. `customer_ids` is in the catalog but isn't passed here, so
  // the menu doesn't offer it.
  const native = (...keys: NativeFilterKey[]): ActionMenuOption[] =>
    keys
      .filter((key) => !isHidden[key])
      .map((key) => ({
        key,
        element: renderItem(NATIVE_FILTERS[key], key === "vip" && isVipFeatureNew() ? <VipNewBadge /> : undefined),
        onClick: () => onSelectFilter(key),
      }));
  const fields = definitions.filter(isFilterableField).map((definition) => ({
    key: definition.id,
    element: renderItem(describeFieldFilter(definition)),
    onClick: () => onSelectFilter(toPropertyField(definition.id)),
  }));
  const activity = native(
    "last_activity",
    "created_at",
    "threads_count",
    "tickets_count",
    "visits_count",
    "orders_count",
  );
  return (
    <ActionMenu
      aria-label="Filters"
      placement="bottom-start"
      portal
      options={[
        ...group("Contact details", Contact, native("name", "email", "phone_number")),
        ...group("Location", Place, native("country", "city")),
        ...group("Activity", Click, activity),
        ...group("Customer fields", TextFields, fields),
        ...native("vip", "suggested_email"),
      ]}
      triggerRenderer={<FilterBarButton icon={Filter}>Filter</FilterBarButton>}
    />
  );
}
