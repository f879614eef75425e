/*
 * Turns toolbar actions into entries for the design system's action menu. `listMenuItems` flattens
 * the actions into keyed items, and `toMenuOption` converts one such item, filtering its submenu
 * with `toSubmenuOptions`.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Switch } from "@/design-system/switch/Switch";
import type { ToolbarAction, ToolbarMenuItem, ToolbarSubmenuOption } from "./toolbar-action.types";

export type KeyedMenuItem = ToolbarMenuItem & { key: string };

/** The menu items of the actions, in order. */
export const listMenuItems = (actions: readonly ToolbarAction[]): KeyedMenuItem[] =>
  actions.flatMap(({ key, menuItem }) => [menuItem].flat().map((item) => ({ ...item, key: item.key ?? key })));

/** The entries of a submenu that belong in a toolbar menu. */
export const toSubmenuOptions = (options: readonly ToolbarSubmenuOption[]): ActionMenuOption[] =>
  options.filter(({ hidden, pickerSearchOnly }) => !hidden && !pickerSearchOnly);

/**
 * A submenu takes precedence over the item's own `onClick`, which is then dropped; even an empty
 * list of options counts as a submenu.
 */
export function toMenuOption(item: KeyedMenuItem): ActionMenuOption {
  const { key, icon, label, disabled, tooltipContent, toggleOn, submenuOptions, onClick } = item;
  // Only undefined leaves the switch out: a `toggleOn` of false shows one that is off. The switch
  // is no tab stop, and it gets no handler, so the state changes through the entry's `onClick`.
  const toggle = toggleOn !== undefined && (
    <Switch on={toggleOn} size="compact" ariaLabel={`${label} status`} tabIndex={-1} />
  );
  return {
    key,
    disabled,
    tooltipContent,
    element: (
      <ListItem leftNode={icon} rightNode={toggle}>
        {label}
      </ListItem>
    ),
    ...(submenuOptions ? { options: toSubmenuOptions(submenuOptions) } : { onClick: () => onClick?.() }),
  };
}
