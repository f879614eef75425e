/*
 * Draws the row below the options, as a button if it has an `onClick` and as plain content
 * otherwise. The button takes the real focus, unlike the options, so leaving it by key or click
 * has to hand the focus back to the search field or the trigger and show the active row again.
 */
import type { ComponentProps, KeyboardEvent } from "react";
import { ListItem } from "../list-item/ListItem";
import styles from "./PickerList.module.css";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

export interface PickerFooterItem extends ComponentProps<typeof ListItem> {
  onClick?: () => void;
  disabled?: boolean;
}

/** A sticky last row, usually for adding a missing option. */
export function PickerFooter({ onClick, disabled = false, ...item }: PickerFooterItem) {
  const { refs, footerRef, setVirtualFocusEnabled, setPickerVisibility } = usePickerFloatingContext();
  const { inputRef } = usePickerSelectionContext();
  // Stands after the hooks, which must run in both cases.
  if (!onClick)
    return (
      <div className={styles["picker-options__footer"]}>
        <div className={styles["picker-options__footer__item"]}>
          <ListItem {...item} />
        </div>
      </div>
    );

  // Prefers the search field; without one the trigger gets the focus. The active row is switched
  // on again here.
  function goBack() {
    const trigger = refs.domReference.current;
    setVirtualFocusEnabled(true);
    (inputRef.current ?? (trigger instanceof HTMLElement ? trigger : null))?.focus();
  }

  // The focus moves first, while the button still exists. If the list went away with the focus in
  // it, the browser would drop the focus and Tab would lose its place.
  function close() {
    goBack();
    setPickerVisibility(false);
  }

  function handleKeyDown(event: KeyboardEvent) {
    // The default isn't prevented, so the browser carries out the Tab from the element that has
    // just been focused.
    if (event.key === "Tab" && !event.shiftKey) {
      // Continue from the trigger, as if the list weren't there.
      close();
    } else if (event.key === "ArrowUp" || event.key === "Tab") {
      // Otherwise Shift+Tab would go one stop further back from there. It also tells the list's
      // arrow handling to ignore this ArrowUp, so the active row doesn't move.
      event.preventDefault();
      goBack();
    }
  }

  return (
    <div className={styles["picker-options__footer"]}>
      <button
        // The trigger moves the focus to what it finds here.
        ref={disabled ? undefined : footerRef}
        type="button"
        disabled={disabled}
        className={styles["picker-options__footer__item"]}
        onClick={() => {
          // Comes before `onClick`, so that a dialog or field opened by it can take the focus and
          // keep it.
          close();
          onClick();
        }}
        onKeyDown={handleKeyDown}
      >
        <ListItem {...item} />
      </button>
    </div>
  );
}
