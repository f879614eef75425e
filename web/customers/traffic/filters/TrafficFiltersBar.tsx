/*
 * Shows the filters as a row of chips, with a menu for adding more and a switch between "And" and
 * "Or". The bar keeps its own tiles, including those still being filled in, and reports only the
 * ones with a value to its parent. Every edit runs through `change`, which updates the tiles and
 * works out whether the parent has anything new to hear. When the parent passes other filters than
 * those last reported, the bar adopts them.
 */
import { type ReactNode, useEffect, useState } from "react";
import { isVipFeatureNew, VipNewBadge } from "@/customer-details/vip/use-vip-customer-action-item";
import { Button } from "@/design-system/button/Button";
import { FilterBarButton } from "@/design-system/filter/FilterBarButton";
import { FilterList } from "@/design-system/filter-list/FilterList";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { useLatest } from "@/foundation/react/use-latest";
import { Filter } from "@/icons/lib/Filter";
import { useListedFields } from "@/services/customer-data/fields/use-customer-field-category";
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { ecommerceStatusQuery } from "@/services/store-orders/use-sales-tracking";
import { getFieldIcon } from "../../filters/filter-value";
import { FILTER_ICONS } from "./filter-icons";
import styles from "./filters.module.css";
import { TrafficFilterTileEditor } from "./TrafficFilterTileEditor";
import {
  createEmptyFilter,
  createTile,
  FiltersOperator,
  isTrafficFilterEmpty,
  type TrafficFilter,
  type TrafficFilterTile,
  TrafficFilterType,
} from "./traffic-filter";

const OPERATORS = [
  { id: FiltersOperator.And, label: "And" },
  { id: FiltersOperator.Or, label: "Or" },
];

/**
 * These lists only limit what the menu offers. A tile that already has such a filter is still
 * shown.
 */
const STORE_FILTERS: TrafficFilterType[] = [TrafficFilterType.TotalOrders, TrafficFilterType.CartItems];
const EMAIL_FILTERS: TrafficFilterType[] = [TrafficFilterType.Email, TrafficFilterType.SuggestedEmail];

function newBadgePickerItem(item: PickerOption): PickerOption {
  if (!isVipFeatureNew()) return item;
  const listItemBody = (
    <ListItem leftNode={item.icon && <Icon source={item.icon} />} rightNode={<VipNewBadge />}>
      {item.name}
    </ListItem>
  );
  return { ...item, customElement: { listItemBody } };
}

function AddFilterButton({ onAdd }: { onAdd: (filter: TrafficFilter) => void }) {
  const [isOpen, setIsOpen] = useState(false);
  // Stays `undefined` until the status has loaded, which counts as having no store.
  const hasStore = ecommerceStatusQuery.useQuery().data?.enabled;
  const isEmailHidden = useCustomerEmailHidden();
  const definitions = useListedFields() ?? [];
  // The general custom field type is never offered by itself, since each listed definition gets
  // its own entry in the menu.
  const hidden = [
    TrafficFilterType.CustomerField,
    ...(hasStore ? [] : STORE_FILTERS),
    ...(isEmailHidden ? EMAIL_FILTERS : []),
  ];
  const types = Object.values(TrafficFilterType).filter((type) => !hidden.includes(type));
  // Two kinds of key share this list: filter types for the built-in entries and definition ids for
  // the custom fields. `add` tells them apart again.
  const items = [
    ...types.map((type) => {
      const item = { key: type, name: type, icon: FILTER_ICONS[type] };
      return type === TrafficFilterType.Vip ? newBadgePickerItem(item) : item;
    }),
    ...definitions.map((definition) => ({ key: definition.id, name: definition.name, icon: getFieldIcon(definition) })),
  ];
  function add(key: string | undefined) {
    if (!key) return;
    setIsOpen(false);
    // A key that matches none of the offered types must come from a definition, so it stands for a
    // custom field.
    const type = types.find((other) => other === key) ?? TrafficFilterType.CustomerField;
    // The lookup finds a definition only when the key is a definition's id; for a built-in type it
    // normally gives `undefined`.
    onAdd(
      createEmptyFilter(
        type,
        definitions.find(({ id }) => id === key),
      ),
    );
  }
  return (
    <FilterList
      items={items}
      showSelectedTags={false}
      isVisible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      onSelect={(selected) => add(selected?.at(-1)?.key)}
      triggerRenderer={<FilterBarButton icon={Filter}>Filter</FilterBarButton>}
    />
  );
}

interface TrafficFiltersBarProps {
  filters: TrafficFilterTile[];
  operator: FiltersOperator;
  /** Receives the tiles that aren't empty. */
  onChange: (filters: TrafficFilterTile[], operator: FiltersOperator) => void;
  /** Follows the "Filter" button. */
  extraFilters?: ReactNode;
}

const isApplied = (tile: TrafficFilterTile) => !isTrafficFilterEmpty(tile.value);

export function TrafficFiltersBar({ filters, operator, onChange, extraFilters }: TrafficFiltersBarProps) {
  // The bar's own tiles include the open, empty ones. It starts over when `filters` isn't what it last reported.
  const [own, setOwn] = useState({ tiles: filters, reported: filters });
  // Setting state while rendering makes React start over with the new tiles before it shows the
  // old ones. The check is by reference, so the parent has to hand back the very array it
  // received: an equal copy would reset the bar and drop tiles that are open but still empty.
  if (own.reported !== filters) setOwn({ tiles: filters, reported: filters });
  const { tiles } = own;
  const definitions = useListedFields();
  const findDefinition = (filter: TrafficFilter) =>
    filter.category === "customerField" ? definitions?.find(({ id }) => id === filter.propertyId) : undefined;

  // An editor may call back twice in one event, so each change builds on the one before it.
  const latest = useLatest(own);
  // Applies one update to the newest tiles and reports the outcome if it matters to the parent.
  // Changing the operator goes the same way, with an update that returns the tiles as they are.
  function change(update: (current: TrafficFilterTile[]) => TrafficFilterTile[], nextOperator = operator) {
    const current = latest.current;
    const next = update(current.tiles);
    // Reported tiles are marked closed, so which editor is open stays a matter of the bar alone.
    const applied = next.filter(isApplied).map((tile) => ({ ...tile, isOpen: false }));
    // Compares filter values by reference and in order. Adding an empty tile to two applied ones
    // gives three tiles but still the same two values, so the parent isn't called; the same holds
    // for opening or closing a tile.
    const isSame =
      nextOperator === operator &&
      applied.length === current.reported.length &&
      applied.every(({ value }, at) => value === current.reported[at]?.value);
    // Written before the state is set, so that a second call in the same event sees this result.
    // If nothing changed, the old `reported` array is kept, because it must remain identical to
    // `filters`.
    latest.current = { tiles: next, reported: isSame ? current.reported : applied };
    setOwn(latest.current);
    if (!isSame) onChange(applied, nextOperator);
  }
  /** Removes the tile when it is left both closed and empty. */
  const patch = (id: string, fields: Partial<TrafficFilterTile>) =>
    change((current) =>
      current
        .map((tile) => (tile.id === id ? { ...tile, ...fields } : tile))
        .filter((tile) => tile.isOpen || isApplied(tile)),
    );

  // While the definitions are loading nothing counts as an orphan; otherwise custom field filters
  // would be dropped before their fields are known.
  const isOrphan = ({ value }: TrafficFilterTile) =>
    definitions !== undefined && value.category === "customerField" && !findDefinition(value);
  // Runs after every render, but settles by itself: once the orphans are removed, the condition is
  // false. It is an effect because `change` may call the parent, which mustn't happen during
  // rendering.
  useEffect(() => {
    if (tiles.some(isOrphan)) change((current) => current.filter((tile) => !isOrphan(tile)));
  });

  // A new filter goes to the front. If it already has a value it is reported at once, and if it is
  // empty it waits as a tile. Applying closes the editor unless told otherwise, so applying an
  // empty value removes the tile. Removing with `keepPopoverOpen` swaps in an empty filter of the
  // same type and leaves the editor open. "Clear all" also returns the operator to "And".
  return (
    <div className={styles.bar}>
      <div className={styles.bar__row}>
        <SegmentedControl
          size="sm"
          buttons={OPERATORS}
          currentId={operator}
          onButtonClick={(id) => change((current) => current, id === FiltersOperator.Or ? id : FiltersOperator.And)}
        />
        <AddFilterButton
          onAdd={(filter) => change((current) => [createTile(filter, isTrafficFilterEmpty(filter)), ...current])}
        />
        {extraFilters}
        {tiles.map(({ id, value, isOpen }) => (
          <TrafficFilterTileEditor
            key={id}
            initialValue={value}
            customerFieldDefinition={findDefinition(value)}
            isOpen={isOpen}
            onOpen={() => patch(id, { isOpen: true })}
            onCancel={() => patch(id, { isOpen: false })}
            onApply={(next, keepOpen = false) => patch(id, { value: next, isOpen: keepOpen })}
            onRemove={(options) =>
              options?.keepPopoverOpen
                ? patch(id, { value: createEmptyFilter(value.filterType, findDefinition(value)), isOpen: true })
                : change((current) => current.filter((tile) => tile.id !== id))
            }
          />
        ))}
      </div>
      {tiles.length > 0 && (
        <Button kind="plain" size="sm" onClick={() => change(() => [], FiltersOperator.And)}>
          Clear all
        </Button>
      )}
    </div>
  );
}
