/*
 * Puts a multi-select picker into a popover that opens from an arbitrary trigger. The popover owns
 * opening, closing and placement; the picker inside is permanently visible with its own click and
 * dismiss handling off, so the two don't compete. The selection is controlled: keys come in and
 * are resolved to options, and the caller must answer `onSelect` by passing new keys. Remaining
 * `div` props go to the wrapper around the popover, not to the list.
 */
import { FloatingTree, type Placement, type SizeOptions } from "@floating-ui/react";
import { type ComponentPropsWithoutRef, type ReactNode, useId, useMemo } from "react";
import { classNames } from "../class-names";
import { FilterHeaderMenu, type FilterHeaderMenuProps } from "../filter/FilterHeaderMenu";
import { optionTooltipPlacements } from "../filter/option-tooltip-placements";
import { PickerFloatingRoot } from "../picker/PickerFloatingRoot";
import { PickerListContent } from "../picker/PickerListContent";
import { PickerSelectionProvider } from "../picker/PickerSelectionProvider";
import type { PickerOption, PickerSelectHandler } from "../picker/picker.types";
import { Popover } from "../popover/Popover";
import styles from "./FilterList.module.css";

/**
 * The `div`'s own `onSelect` is a DOM event handler and would clash with the one declared here.
 */
export interface FilterListProps extends Omit<ComponentPropsWithoutRef<"div">, "onSelect" | "children"> {
  items: PickerOption[];
  onSelect: PickerSelectHandler;
  /**
   * Their order is kept when they are turned into options.
   */
  selectedKeys?: readonly string[];
  /**
   * Its text also names the popover for assistive technology, so a trigger with just an icon needs
   * a label of its own.
   */
  triggerRenderer: ReactNode;
  /** A menu above the list, such as one of operators. */
  headerMenu?: FilterHeaderMenuProps;
  /** Shown beside the search field. */
  searchSettingsMenu?: ReactNode;
  /**
   * Without the search field, `searchSettingsMenu` is hidden too.
   */
  showSearch?: boolean;
  searchPosition?: "top" | "bottom";
  searchPlaceholder?: string;
  showSelectedTags?: boolean;
  selectAllOptionText?: string;
  clearSearchAfterSelect?: boolean;
  /** Pixels. */
  listMaxHeight?: number;
  defaultOpen?: boolean;
  /** Controls the list's visibility. */
  isVisible?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
  placement?: Placement;
  /** As wide as the trigger. */
  fullWidth?: boolean;
}

/**
 * A shared constant, because a new `[]` on each render would defeat the `useMemo` that depends on
 * it.
 */
const NONE: readonly string[] = [];
const OFF = { enabled: false };

/**
 * Floating UI calls `apply` when it measures, so the width is written straight to the element
 * without a React render. A trigger 440 pixels wide gives a list of 440 pixels.
 */
const AS_WIDE_AS_TRIGGER: SizeOptions = {
  apply({ rects, elements }) {
    elements.floating.style.width = `${rects.reference.width}px`;
  },
};

/** A searchable list of options that any trigger can open. */
export function FilterList({
  items,
  onSelect,
  selectedKeys = NONE,
  triggerRenderer,
  headerMenu,
  searchSettingsMenu,
  showSearch = true,
  searchPosition = "top",
  searchPlaceholder = "Search",
  showSelectedTags = true,
  selectAllOptionText,
  clearSearchAfterSelect = true,
  listMaxHeight,
  defaultOpen,
  isVisible,
  onOpen,
  onClose,
  placement = "bottom-start",
  fullWidth = false,
  ...box
}: FilterListProps) {
  const triggerId = useId();
  // Follows the order of `selectedKeys`, not of `items`. A key without an item yields `[]`, which
  // `flatMap` drops: with the items a and b, the keys b, x, a give the options b, a.
  const selected = useMemo(() => {
    // If two items share a key, the later one wins.
    const byKey = new Map(items.map((item) => [item.key, item]));
    return selectedKeys.flatMap((key) => byKey.get(key) ?? []);
  }, [items, selectedKeys]);

  return (
    <div {...box}>
      <Popover
        portal
        ariaLabelledBy={triggerId}
        {...{ defaultOpen, isVisible, placement }}
        onOpen={() => onOpen?.()}
        onClose={() => onClose?.()}
        sizeOptions={fullWidth ? AS_WIDE_AS_TRIGGER : undefined}
        triggerRenderer={<div id={triggerId}>{triggerRenderer}</div>}
      >
        {headerMenu && (
          <div className={styles["filter-list__header"]}>
            <FilterHeaderMenu {...headerMenu} />
          </div>
        )}
        <div
          className={classNames(
            styles["filter-list__content"],
            searchPosition === "bottom" && styles["filter-list__content--search-bottom"],
            fullWidth && styles["filter-list__content--full-width"],
            searchSettingsMenu !== undefined && showSearch && styles["filter-list__content--with-settings"],
          )}
        >
          {/* The list always counts as open, and would otherwise swallow the popover's Escape. */}
          <FloatingTree>
            <PickerSelectionProvider
              options={items}
              selected={selected}
              onSelect={onSelect}
              selectAllOptionText={selectAllOptionText}
              clearSearchAfterSelection={clearSearchAfterSelect}
              optionTooltipAllowedPlacements={optionTooltipPlacements}
            >
              <PickerFloatingRoot
                isVisible
                useClickHookProps={OFF}
                useDismissHookProps={OFF}
                maxListHeight={listMaxHeight}
              >
                <PickerListContent
                  mode="multi"
                  autoFocusSearch
                  noResultsText="No results found"
                  listAriaLabel="Options"
                  {...{ showSearch, searchPlaceholder, showSelectedTags }}
                />
              </PickerFloatingRoot>
            </PickerSelectionProvider>
          </FloatingTree>
          {showSearch && searchSettingsMenu !== undefined && (
            <div className={styles["filter-list__settings"]}>{searchSettingsMenu}</div>
          )}
        </div>
      </Popover>
    </div>
  );
}
