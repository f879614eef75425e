/*
 * Adapts one filter clause to the shared value editor and back. The description gives the kind of
 * value, the clause is converted to that kind for display, and an applied value becomes a clause
 * of the same field before it goes to the parent. The other callbacks pass through unchanged.
 */
import { useMemo } from "react";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { getCountryOptions } from "@/inbox/chats/archive/chips/filter-options";
import { extractCustomerName } from "@/services/agent-chat/customers/customer-name";
import type { CustomerFilterClause } from "@/services/customer-data/merged-customers.types";
import { FilterValueEditor } from "../../filters/FilterValueEditor";
import { useCustomerList } from "../customer-list-context";
import type { FilterDescription } from "./filter-catalog";
import { toClause, toFilterValue } from "./filter-clause";

interface FilterTileEditorProps extends Required<FilterCallbacks<CustomerFilterClause>> {
  description: FilterDescription;
  clause: CustomerFilterClause;
}

function useNativeListItems({ field, values = [] }: CustomerFilterClause): PickerOption[] {
  const { customers, currentCustomer } = useCustomerList();
  // Builds the countries just for the country field and keeps them between renders.
  const countries = useMemo(() => (field === "country" ? getCountryOptions().options : []), [field]);
  if (field !== "customer_ids") return countries;
  return values.map(String).map((key) => {
    // A customer who is found in neither place is shown by id, so the item doesn't vanish from the
    // editor.
    const customer = currentCustomer?.id === key ? currentCustomer : customers.find(({ id }) => id === key);
    return { key, name: customer ? extractCustomerName(customer) : key };
  });
}

export function FilterTileEditor({ description, clause, onApply, ...callbacks }: FilterTileEditorProps) {
  const nativeItems = useNativeListItems(clause);
  // A custom field's own choices win; the native items step in where the description has no
  // `listItems`.
  const { kind, label, listItems = nativeItems, ...editor } = description;
  return (
    <FilterValueEditor
      {...editor}
      {...callbacks}
      // No editor negates a clause, but a link may.
      label={clause.negate ? `Exclude: ${label}` : label}
      listItems={listItems}
      filter={toFilterValue(kind, clause)}
      onApply={(value, keepOpen) => onApply(toClause(clause.field, value), keepOpen)}
    />
  );
}
