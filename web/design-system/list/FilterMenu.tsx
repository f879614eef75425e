/*
 * Builds an action menu from a list of filters, marking the active ones as selected. It holds no
 * state: a click only calls back, and the marks change once the owner passes new `activeKeys`.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Filter } from "@/icons/lib/Filter";
import { ActionMenu } from "../action-menu/ActionMenu";
import { FilterBarButton } from "../filter/FilterBarButton";
import { Icon } from "../icon/Icon";
import { ListItem } from "../list-item/ListItem";
import { Pill } from "../pill/Pill";

interface FilterMenuProps<Key extends string> {
  /**
   * Each key must be unique, since it identifies the menu option and is also what `activeKeys` is
   * searched for.
   */
  filters: readonly { key: Key; label: string; icon: IconComponent; showNewBadge?: boolean }[];
  /** The filters whose chips are shown. */
  activeKeys: readonly Key[];
  onAdd: (key: Key) => void;
  onRemove: (key: Key) => void;
}

/** The "Filter" button of a list. Picking a filter adds it, or removes it when it is active. */
export function FilterMenu<Key extends string>({ filters, activeKeys, onAdd, onRemove }: FilterMenuProps<Key>) {
  return (
    <ActionMenu
      aria-label="Filters"
      placement="bottom-start"
      portal
      selectedOptions={activeKeys}
      options={filters.map(({ key, label, icon, showNewBadge }) => ({
        key,
        element: (
          <ListItem
            leftNode={<Icon source={icon} size="small" />}
            rightNode={showNewBadge && <Pill kind="info" size="sm" value="New" />}
          >
            {label}
          </ListItem>
        ),
        // With "status" in `activeKeys`, a click calls `onRemove("status")`; without it, the same
        // click calls `onAdd("status")`.
        onClick: () => (activeKeys.includes(key) ? onRemove(key) : onAdd(key)),
      }))}
      triggerRenderer={
        <FilterBarButton icon={Filter} data-testid="filters-picker">
          Filter
        </FilterBarButton>
      }
    />
  );
}
