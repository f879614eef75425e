/*
 * Renders the text field that filters the options from within a trigger. The phrase lives in the
 * selection context, so typing changes the shown rows, and the highlighted row comes from the
 * floating context. The width follows from the phrase and the placeholder, measured with the help
 * of a hidden element beside the input. On focus the input is scrolled into view, and when it
 * unmounts it gives its focus back.
 */
import { type InputHTMLAttributes, useLayoutEffect } from "react";
import { classNames } from "../class-names";
import { measureElementStyle, useMeasuredInputWidth } from "../input/use-measured-input-width";
import styles from "./PickerSearchInput.module.css";
import type { PickerSize } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";
import { useScrollToInput } from "./use-scroll-to-input";

interface PickerSearchInputProps {
  size: PickerSize;
  placeholder: string;
  /**
   * Can replace autoFocus, autoComplete and the aria attributes, which stand before the spread,
   * but not type, value or placeholder, which stand after it. Its onChange and onFocus run in
   * addition to the component's own handling.
   */
  inputProps?: InputHTMLAttributes<HTMLInputElement>;
}

/** The search field inside a trigger. It is as wide as its text, and fills what is left of the line. */
export function PickerSearchInput({ size, placeholder, inputProps }: PickerSearchInputProps) {
  const { inputRef, searchPhrase, handleOnFilter, selected, options } = usePickerSelectionContext();
  const { refs, context, activeIndex } = usePickerFloatingContext();
  const { inputWidth, measureRef } = useMeasuredInputWidth(searchPhrase, placeholder);
  const { containerRef, scrollInputIntoView } = useScrollToInput(selected.length);

  // When the input unmounts with the list, pass its focus to the trigger.
  useLayoutEffect(() => {
    // Remembered from the time of mounting, as the ref may already be cleared when the cleanup
    // runs.
    const input = inputRef.current;
    return () => {
      // The cleanup of a layout effect runs while the input is still in the document, so it can
      // still be the active element; a passive effect would come too late to tell. If focus has
      // already moved elsewhere, it is left there.
      const trigger = refs.domReference.current;
      if (document.activeElement === input && trigger instanceof HTMLElement) trigger.focus({ preventScroll: true });
    };
  }, [inputRef, refs]);

  return (
    <span
      ref={containerRef}
      role="presentation"
      className={styles["picker-trigger-search"]}
      style={{ flexBasis: inputWidth }}
    >
      <input
        // biome-ignore lint/a11y/noAutofocus: opening the list is how somebody starts to search.
        autoFocus
        autoComplete="off"
        aria-label={placeholder}
        aria-controls={context.floatingId}
        aria-activedescendant={activeIndex === null ? undefined : options[activeIndex]?.key}
        {...inputProps}
        ref={inputRef}
        type="search"
        className={classNames(
          styles["picker-trigger-search__input"],
          (size === "medium" || size === "large") && styles[`picker-trigger-search__input--${size}`],
          inputProps?.className,
        )}
        placeholder={placeholder}
        value={searchPhrase}
        onChange={(event) => {
          handleOnFilter(event.target.value);
          inputProps?.onChange?.(event);
        }}
        onFocus={(event) => {
          scrollInputIntoView();
          inputProps?.onFocus?.(event);
        }}
      />
      <span ref={measureRef} aria-hidden="true" style={measureElementStyle} />
    </span>
  );
}
