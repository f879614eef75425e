/*
 * Turns the toolbar's menu items into the picker's options, so that both offer the same actions.
 * Each item becomes a root option, and its submenu entries become children, search-only children
 * or the options of a scope, depending on the item's flags. Rows that can't be chosen, such as
 * loading and skeleton rows, are marked inert here, and the keyboard and hover code skip them on
 * that mark.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { TextShimmer } from "@/design-system/text-shimmer/TextShimmer";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import type { ToolbarAction, ToolbarMenuItem, ToolbarSubmenuOption } from "../toolbar/toolbar-action.types";
import { listMenuItems } from "../toolbar/toolbar-menu";
import { type ActionPickerOption, createActionPickerOption } from "./action-picker-option";

/** The section of each root key. Keys that it lacks share one section. */
export type ActionPickerSections = Readonly<Record<string, string>>;

/**
 * One skeleton row is made for each width, so a loading submenu shows three.
 */
const SKELETON_WIDTHS = [160, 120, 140];

/** An inert row that stands for work in progress. */
export function loadingActionPickerOption(key: string, label: string, icon: ReactNode): ActionPickerOption {
  const content = (
    <ListItem leftNode={icon}>
      <TextShimmer>{label}</TextShimmer>
    </ListItem>
  );
  return createActionPickerOption({ key, label, icon, leadingIcon: icon, content, isInert: true });
}

/** An action that has no button in the toolbar. */
export const makePickerAction = (key: string, menuItem: ToolbarMenuItem): ToolbarAction => ({
  key,
  inline: null,
  menuItem,
});

/**
 * Either a click handler or a run is enough, as long as the entry is enabled.
 */
const isActionable = ({ disabled, onClick, pickerRun }: ToolbarSubmenuOption) =>
  !disabled && Boolean(onClick ?? pickerRun);

/**
 * Splits a submenu into rows to list and rows that only a query finds. Take A with a handler, B
 * disabled without one, and C search-only with a handler: the result lists A and keeps C for
 * search. Without A, B is listed as a notice and C is dropped.
 */
function pickerSubmenuOptions(entries: readonly ToolbarSubmenuOption[], hasEmptyState: boolean) {
  const offered = entries.filter((entry) => !entry.hidden && !entry.groupHeader && !entry.hiddenInPicker);
  const listed = offered.filter((entry) => !entry.pickerSearchOnly);
  if (listed.some(isActionable)) {
    const searchOnly = offered.filter((entry) => entry.pickerSearchOnly && isActionable(entry));
    return { listed: listed.filter(isActionable), searchOnly };
  }
  const notices = listed.filter((entry) => entry.disabled && !entry.onClick);
  // An empty state takes the place of the notices. The list must be empty here, as the caller
  // shows that state only when nothing is listed.
  return { listed: hasEmptyState ? [] : notices, searchOnly: [] };
}

export function toActionPickerOption(
  item: ToolbarMenuItem,
  key: string,
  sections: ActionPickerSections,
): ActionPickerOption {
  const { label, icon, nestedLabel, submenuOptions } = item;
  const section = sections[key] ?? "";
  // The section is added after the spread, which would otherwise leave it blank. Returning here
  // also means that a loading item has no children and can't be expanded.
  if (item.isLoading) return { ...loadingActionPickerOption(key, label, icon), section };

  // The parent's key is put in front, so that equal entry keys in two submenus don't clash. With a
  // nested label, the children form a section of their own under the parent's key and show that
  // label as their helper in search; without one they join the parent's section.
  const toChild = (entry: ToolbarSubmenuOption) =>
    createActionPickerOption({
      key: `${key}-${entry.key}`,
      label: entry.label ?? (typeof entry.element === "string" ? entry.element : ""),
      icon: entry.icon,
      leadingIcon: entry.icon ?? icon,
      content: entry.pickerElement ?? entry.element,
      keywords: entry.keywords ?? [],
      section: nestedLabel ? key : section,
      helper: nestedLabel,
      isDisabled: entry.disabled,
      isSelected: entry.isSelected,
      preview: entry.preview,
      onSelect: entry.onClick,
      run: entry.pickerRun,
    });
  // The empty label keeps these rows out of search results, since no query matches it.
  const toSkeleton = (width: number, at: number) =>
    createActionPickerOption({
      key: `${key}-skeleton-${at}`,
      label: "",
      content: <SkeletonText width={width} />,
      isInert: true,
    });

  // Undefined means no submenu: the option gets no children, so it has no chevron and is not
  // expandable.
  function getSubmenu(): Partial<ActionPickerOption> | undefined {
    if (item.isPickerSkeleton) return { children: SKELETON_WIDTHS.map(toSkeleton), isLoadingChildren: true };
    if (!submenuOptions) return undefined;
    const { listed, searchOnly } = pickerSubmenuOptions(submenuOptions, Boolean(item.pickerEmptyState));
    // The empty list of children is what makes the option a category; its rows are in the scope.
    if (item.pickerScope) return { children: [], scopeOptions: listed.map(toChild) };
    return {
      children: listed.map(toChild),
      searchOnlyChildren: searchOnly.map(toChild),
      emptyState: listed.length === 0 ? item.pickerEmptyState : undefined,
    };
  }

  const submenu = getSubmenu();
  // Passing the disabled flag through the factory makes the option inert as well.
  return createActionPickerOption({
    ...submenu,
    key,
    label,
    icon,
    leadingIcon: icon,
    section,
    content: (
      <ListItem leftNode={icon} rightNode={submenu && <Icon source={ChevronRight} size="small" />}>
        {label}
      </ListItem>
    ),
    isDisabled: item.disabled,
    scopeEmptyLabel: item.pickerScopeEmptyLabel,
    scopePlaceholder: item.pickerScopePlaceholder,
    onSelect: item.onClick,
    onExpand: item.onPickerExpand,
    run: item.pickerRun,
  });
}

export const buildActionPickerRootOptions = (actions: readonly ToolbarAction[], sections: ActionPickerSections) =>
  listMenuItems(actions).map((item) => toActionPickerOption(item, item.key, sections));
