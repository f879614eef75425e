/*
 * Renders the button that shows a picker's selection, opens its list and, while a searchable list
 * is open, contains the search field. Keys pressed in that field bubble to the button, so
 * handleKeyDown serves both: it deals with removal first, then with the open list, and last with
 * keys that open a closed one. Selection and phrase come from the selection context; open state,
 * highlight and footer come from the floating context. The content's measured height sets the
 * height of the box up to a limit, beyond which it scrolls.
 */
import {
  type InputHTMLAttributes,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  useEffect,
  useRef,
} from "react";
import { flushSync } from "react-dom";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { isShortcutCharacter } from "@/foundation/keyboard/shortcuts";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Close } from "@/icons/lib/Close";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { useHeightResizer } from "../measurement/use-height-resizer";
import { useScrollFade } from "../measurement/use-scroll-fade";
import { DurationToken } from "../tokens/design-tokens";
import { readMilliseconds } from "../tokens/read-milliseconds";
import { HideTooltipsContext } from "../tooltip/hide-tooltips-context";
import { isSelectKey } from "./is-select-key";
import { PickerSearchInput } from "./PickerSearchInput";
import styles from "./PickerTrigger.module.css";
import { isChoosable, type PickerMode, type PickerSize } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

export interface PickerTriggerProps {
  id: string;
  mode: PickerMode;
  size: PickerSize;
  placeholder: string;
  searchPlaceholder?: string;
  /**
   * Lets a typed character open the closed list, and puts the search field into the trigger while
   * the list is open.
   */
  isSearchable: boolean;
  hideClearButton?: boolean;
  disabled?: boolean;
  required?: boolean;
  error?: boolean;
  /**
   * Reaches the search field only, so it has no effect while that isn't rendered.
   */
  inputProps?: InputHTMLAttributes<HTMLInputElement>;
  "aria-label"?: string;
  "aria-labelledby"?: string;
  "aria-describedby"?: string;
  "data-testid"?: string;
  className?: string;
  /** How the selection shows. */
  children: ReactNode;
}

/** From here on the content scrolls. */
const MAX_HEIGHT = 96;

export function PickerTrigger({
  id,
  mode,
  size,
  placeholder,
  searchPlaceholder = placeholder,
  isSearchable,
  hideClearButton = false,
  disabled = false,
  required = false,
  error = false,
  inputProps,
  className,
  children,
  ...others
}: PickerTriggerProps) {
  const { selected, options, searchPhrase, inputRef, ...selection } = usePickerSelectionContext();
  const floating = usePickerFloatingContext();
  const { refs, isPickerOpen, setPickerVisibility, activeIndex, footerRef } = floating;
  const content = useHeightResizer();
  const fade = useScrollFade();

  // A measured height of 60 gives a box of 60 without scrolling; 120 gives a box of 96 that
  // scrolls.
  const isFull = content.size >= MAX_HEIGHT;
  useEffect(() => {
    if (!isFull) return;
    // Once the box scrolls, the search field may lie outside its visible part. Scrolling waits for
    // the length of a duration token, and the cleanup cancels it if the content shrinks or the
    // trigger unmounts before that.
    const timer = setTimeout(
      () => inputRef.current?.scrollIntoView({ block: "nearest", behavior: "smooth" }),
      readMilliseconds(DurationToken.Fast2),
    );
    return () => clearTimeout(timer);
  }, [isFull, inputRef]);

  // While true, the search field shows its own placeholder, so the trigger's placeholder stays
  // away even with an empty selection.
  const isSearching = isSearchable && isPickerOpen;
  // Something must be left for clearing to remove: a selection of nonRemovable options alone
  // offers no clear button, and neither does a required picker.
  const canClear = !hideClearButton && !disabled && !required && selected.some(({ nonRemovable }) => !nonRemovable);
  const clear = () => selection.handleClear(() => setPickerVisibility(false));

  // Set on keydown in handleListKey and read on keyup. A ref, because the value has to last
  // between two events without causing a render.
  const hasSelectedBySpace = useRef(false);

  // Handles keys while the list is open. The footer comes first, since it can take over ArrowDown
  // and Tab; only then does Tab close the list, and selecting keys come last.
  function handleListKey(event: KeyboardEvent) {
    // True if no choosable row follows the highlight. With 4 rows and activeIndex 3, slice(4) is
    // empty, so ArrowDown is past the end; without a highlight the slice starts at 0 and covers
    // all rows.
    const isPastEnd = event.key === "ArrowDown" && !options.slice((activeIndex ?? -1) + 1).some(isChoosable);
    // The footer acts as the stop after the last row. Tab reaches it from any row, while Shift+Tab
    // goes on to close the list below.
    if (footerRef.current && (isPastEnd || (event.key === "Tab" && !event.shiftKey))) {
      event.preventDefault();
      // Rows are only highlighted while focus stays in the trigger, but the footer takes real
      // focus, so virtual focus is switched off before it is moved there.
      floating.setVirtualFocusEnabled(false);
      footerRef.current.focus();
      return;
    }
    // The default action isn't prevented, so Tab still moves the focus as usual.
    if (event.key === "Tab") setPickerVisibility(false);
    if (!isSelectKey(event, searchPhrase)) return;
    const option = activeIndex === null ? undefined : options[activeIndex];
    // Even with no option to choose, Enter must not submit the surrounding form.
    if (option || event.target === inputRef.current) event.preventDefault();
    if (!option) return;
    event.stopPropagation();
    // Recorded before the disabled check, because releasing Space on a disabled row would click
    // the button just the same. Another selecting key, such as Enter, sets it back to false.
    hasSelectedBySpace.current = event.key === " ";
    // In multi mode the callback does nothing, so the list stays open for the next choice.
    if (!option.disabled) selection.handleSelect(option.key, () => mode === "single" && setPickerVisibility(false));
  }

  // The order of the checks matters. Keys that belong to text composition are dropped first, and
  // removal comes before the list keys, so that Backspace in an empty search field removes a
  // choice while the list is open.
  function handleKeyDown(event: KeyboardEvent<HTMLButtonElement>) {
    if (isComposing(event)) return;
    const isRemoval = event.key === "Backspace" || event.key === "Delete";
    // Holding the key to clear the search field must not also remove tags.
    if (isRemoval && !event.repeat && searchPhrase === "") {
      // Undefined for an empty selection, and then the key has no effect. In multi mode each press
      // removes one option from the end; in single mode the key clears the selection under the
      // same condition that shows the clear button.
      const last = selected.at(-1);
      if (mode === "single") canClear && clear();
      else if (last) selection.handleItemRemove(last.key);
      return;
    }
    if (isPickerOpen) return handleListKey(event);
    // Space is left out because it presses the button, and shortcut characters so that they don't
    // open the list.
    const isSearch =
      isSearchable && isTextKey(event.nativeEvent) && event.key !== " " && !isShortcutCharacter(event.key);
    // Other keys, Enter and Space among them, keep their default action on the button.
    if (!isSearch && event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
    // The search field then has the focus, and gets the character.
    if (!isSearch) event.preventDefault();
    // Rendering at once mounts the search field, whose autoFocus takes the focus before this
    // handler returns. The browser inserts the character only after keydown, so it lands in the
    // field; with an ordinary, later render it would be lost.
    flushSync(() => setPickerVisibility(true));
  }

  // Releasing Space clicks a button, which would reopen the list that the selection has just closed.
  function handleKeyUp(event: KeyboardEvent) {
    if (hasSelectedBySpace.current) event.preventDefault();
    // Reset on release, so that the next press of Space can click the button again.
    hasSelectedBySpace.current = false;
  }

  // Acts only on an open list. On a closed one the click bubbles on to the button, which treats it
  // like a click anywhere else on the trigger.
  const closeByChevron = (event: MouseEvent) => {
    if (!isPickerOpen) return;
    event.stopPropagation();
    setPickerVisibility(false);
  };

  return (
    <HideTooltipsContext value={isPickerOpen}>
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: the list makes it a combobox, which can be required. */}
      <button
        {...floating.getReferenceProps({
          onKeyDown: handleKeyDown,
          onKeyUp: handleKeyUp,
          // Also beside a text that has kept the caret.
          onClick: ({ currentTarget }: MouseEvent<HTMLButtonElement>) => (inputRef.current ?? currentTarget).focus(),
        })}
        {...others}
        ref={refs.setReference}
        id={id}
        type="button"
        disabled={disabled}
        tabIndex={disabled ? -1 : 0}
        aria-disabled={disabled}
        aria-invalid={error}
        aria-required={required}
        aria-activedescendant={activeIndex === null ? undefined : options[activeIndex]?.key}
        className={classNames(
          styles["picker-trigger"],
          styles[`picker-trigger--${size}`],
          disabled && styles["picker-trigger--disabled"],
          isPickerOpen && styles["picker-trigger--focused"],
          error && styles["picker-trigger--error"],
          className,
        )}
      >
        <span className={styles["picker-trigger__content"]}>
          <span
            ref={fade.ref}
            onScroll={fade.onScroll}
            className={classNames(
              styles["picker-trigger__content-container"],
              isFull && styles["picker-trigger__content-container--scrollable"],
              fade.isTopFade && styles["picker-trigger__content-container--top-fade"],
              fade.isBottomFade && styles["picker-trigger__content-container--bottom-fade"],
            )}
            // No height until measured, so that it doesn't animate from zero.
            style={{ height: content.size ? Math.min(content.size, MAX_HEIGHT) : undefined }}
          >
            <span
              ref={content.handleResizeRef}
              className={classNames(
                styles["picker-trigger__content-container-inner"],
                mode === "single" && styles["picker-trigger__content-container-inner--single"],
              )}
            >
              {selected.length === 0 && !isSearching ? (
                <span className={styles["picker-trigger-empty-state__placeholder"]}>{placeholder}</span>
              ) : (
                children
              )}
              {isSearching && <PickerSearchInput size={size} placeholder={searchPlaceholder} inputProps={inputProps} />}
            </span>
          </span>
        </span>
        <span className={styles["picker-trigger__controls"]}>
          {canClear && (
            // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Backspace does the same.
            <span
              className={styles["picker-trigger__clear"]}
              data-testid="clear-picker-icon"
              onClick={(event) => {
                // The clear icon lies inside the button, whose own click handling would otherwise
                // run as well.
                event.stopPropagation();
                clear();
              }}
            >
              <Icon source={Close} size="small" />
            </span>
          )}
          {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape does the same. */}
          <span
            className={classNames(
              styles["picker-trigger__chevron"],
              isPickerOpen && styles["picker-trigger__chevron--open"],
            )}
            data-testid="trigger-chevron"
            onClick={closeByChevron}
          >
            <Icon source={ChevronDown} size="small" />
          </span>
        </span>
      </button>
    </HideTooltipsContext>
  );
}
