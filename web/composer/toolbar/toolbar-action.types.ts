import type { ReactNode } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";

/** An action that the composer runs itself, showing its progress in the action picker. */
export type PickerRun = (signal: AbortSignal) => Promise<unknown>;

/** Renders what a category without entries shows; `dismiss` closes the menu around it. */
export type PickerEmptyState = (dismiss: () => void) => ReactNode;

/** An entry of a tool's submenu, shown in toolbar menus and in the action picker. */
export interface ToolbarSubmenuOption extends Omit<ActionMenuOption, "onClick"> {
  onClick?: () => void;
  /** The text that the action picker searches. Defaults to `element` when that is a string. */
  label?: string;
  icon?: ReactNode;
  keywords?: string[];
  /** Replaces `element` in the action picker. */
  pickerElement?: ReactNode;
  /** Shown beside the row while the pointer is on it. */
  preview?: ReactNode;
  isSelected?: boolean;
  hidden?: boolean;
  hiddenInPicker?: boolean;
  /** Found by a query, but never listed. */
  pickerSearchOnly?: boolean;
  pickerRun?: PickerRun;
}

/** The menu form of a tool. */
export interface ToolbarMenuItem {
  /** Required inside a list of items; a single item takes its action's key. */
  key?: string;
  icon: ReactNode;
  label: string;
  disabled?: boolean;
  tooltipContent?: ReactNode;
  onClick?: () => void;
  submenuOptions?: ToolbarSubmenuOption[];
  /** Shows a switch in this state. */
  toggleOn?: boolean;

  /** Names the submenu beside its entries in the action picker's search results. */
  nestedLabel?: string;
  isLoading?: boolean;
  isPickerSkeleton?: boolean;
  pickerEmptyState?: PickerEmptyState;
  /** The submenu has a search field of its own and stays out of the picker's search. */
  pickerScope?: boolean;
  pickerScopeEmptyLabel?: string;
  pickerScopePlaceholder?: string;
  onPickerExpand?: () => void;
  pickerRun?: PickerRun;
}

/** One tool of a composer. */
export interface ToolbarAction {
  key: string;
  /** What the toolbar shows while the tool fits. */
  inline: ReactNode;
  menuItem: ToolbarMenuItem | ToolbarMenuItem[];
  shortcut?: { name: string; handler?: () => void; enabled?: boolean };
  /** Called whenever a menu that lists the tool opens, to prefetch its submenu. */
  onOverflowOpen?: () => void;
}
