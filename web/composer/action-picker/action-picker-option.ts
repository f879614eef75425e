import type { ReactNode } from "react";
import type { PickerEmptyState, PickerRun } from "../toolbar/toolbar-action.types";

export interface ActionPickerOption {
  key: string;
  /** The text that a query is matched against. */
  label: string;
  icon?: ReactNode;
  /** The option's icon, or else its category's. */
  leadingIcon?: ReactNode;
  content: ReactNode;
  onSelect?: () => void;
  /** The rows of the flyout. Even an empty list makes the option a category. */
  children?: ActionPickerOption[];
  /** Found by a query, but never listed in the flyout. */
  searchOnlyChildren: ActionPickerOption[];
  /** Replace the flyout's rows with a list that has a search field of its own. */
  scopeOptions?: ActionPickerOption[];
  scopeEmptyLabel?: string;
  scopePlaceholder?: string;
  keywords: string[];
  section: string;
  /** Shown after the content in search results. */
  helper?: string;
  isLoadingChildren?: boolean;
  isDisabled?: boolean;
  /** Choosing the row does nothing. */
  isInert?: boolean;
  isSelected?: boolean;
  emptyState?: PickerEmptyState;
  onExpand?: () => void;
  run?: PickerRun;
  preview?: ReactNode;
}

export function createActionPickerOption(
  option: Pick<ActionPickerOption, "key" | "label" | "content"> & Partial<ActionPickerOption>,
): ActionPickerOption {
  return { searchOnlyChildren: [], keywords: [], section: "", ...option, isInert: option.isInert || option.isDisabled };
}

export const isExpandable = (option: ActionPickerOption): boolean => option.children !== undefined;

export const isSelectable = (option: ActionPickerOption): boolean => !option.isInert;
