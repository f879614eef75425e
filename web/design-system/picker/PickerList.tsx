/*
 * Renders the dropdown of a picker: while the picker is open, a portal holds a virtual list whose
 * options come from the selection context and whose position, height and ref setter come from the
 * floating context. Both contexts must therefore be provided above it. Choosing happens inside
 * PickerOptionRow, which in single mode gets a callback that closes the list; in multi mode no
 * such callback is passed.
 */
import { FloatingNode } from "@floating-ui/react";
import type { Ref } from "react";
import { classNames } from "../class-names";
import { FloatingPortal } from "../floating/FloatingPortal";
import { PickerFooter, type PickerFooterItem } from "./PickerFooter";
import styles from "./PickerList.module.css";
import { PickerOptionRow } from "./PickerOptionRow";
import { type ListSettings, PickerVirtualList } from "./PickerVirtualList";
import type { PickerMode } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

export interface PickerListProps {
  mode: PickerMode;
  noSearchResultText: string;
  listClassName?: string;
  /**
   * Spread last over the list's own settings, so a totalCount or itemContent given here replaces
   * the one built from the options.
   */
  virtuosoProps?: ListSettings;
  footerItem?: PickerFooterItem;
  /**
   * An extra ref for the caller, handed on beside refs.setFloating, which belongs to the floating
   * context.
   */
  floatingRef?: Ref<HTMLDivElement>;
  ariaLabel?: string;
}

export function PickerList({
  mode,
  noSearchResultText,
  listClassName,
  virtuosoProps,
  footerItem,
  floatingRef,
  ariaLabel,
}: PickerListProps) {
  const { options } = usePickerSelectionContext();
  const { isPickerOpen, setPickerVisibility, nodeId, refs, floatingStyles, getFloatingProps, maxHeight } =
    usePickerFloatingContext();
  return (
    <FloatingNode id={nodeId}>
      {isPickerOpen && (
        <FloatingPortal preserveTabOrder={false}>
          <PickerVirtualList
            className={classNames(styles["picker-options"], listClassName)}
            style={floatingStyles}
            getFloatingProps={getFloatingProps}
            setFloating={refs.setFloating}
            externalRef={floatingRef}
            maxHeight={maxHeight}
            noResultsText={noSearchResultText}
            footer={footerItem && <PickerFooter {...footerItem} />}
            listboxProps={{ "aria-label": ariaLabel, "aria-multiselectable": mode === "multi" || undefined }}
            virtuosoProps={{
              totalCount: options.length,
              // Rows are asked for by index. An index beyond the current options, say 5 when a
              // search has left 3, finds undefined and renders nothing instead of failing on a
              // missing option.
              itemContent: (index) => {
                const option = options[index];
                return (
                  option && (
                    <PickerOptionRow
                      index={index}
                      item={option}
                      mode={mode}
                      onAfterSelect={mode === "single" ? () => setPickerVisibility(false) : undefined}
                    />
                  )
                );
              },
              ...virtuosoProps,
            }}
          />
        </FloatingPortal>
      )}
    </FloatingNode>
  );
}
