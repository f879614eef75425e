/*
 * Renders a search field whose text belongs to the parent: typing and clearing both go out through
 * `onChange`, and the field changes once the new `value` comes back. The only state kept here is
 * whether the input has focus. Focus and text together decide if a collapsable field is open.
 */
import { type ComponentPropsWithRef, type FocusEvent, useRef, useState } from "react";
import { CloseCircleFilled } from "@/icons/lib/CloseCircleFilled";
import { Search } from "@/icons/lib/Search";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import styles from "./SearchInput.module.css";

/**
 * The omitted props are redefined with other types, except for `type`, which is fixed to "search".
 */
interface SearchInputProps extends Omit<ComponentPropsWithRef<"input">, "value" | "onChange" | "size" | "type"> {
  value: string;
  onChange: (text: string) => void;
  size?: "sm" | "md" | "lg";
  /**
   * An `aria-label` among the other props takes precedence over this.
   */
  ariaLabel?: string;
  /** A button that empties the field, while there is a text. */
  showClearIcon?: boolean;
  /**
   * Adds a loader only; the field stays editable.
   */
  loading?: boolean;
  /** Only the magnifier shows until the field is used, and again once it is left empty. */
  collapsable?: boolean;
}

export function SearchInput({
  value,
  onChange,
  size = "md",
  ariaLabel,
  showClearIcon = false,
  loading = false,
  collapsable = false,
  disabled = false,
  className,
  onFocus,
  onBlur,
  ref,
  ...others
}: SearchInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  // The input's own ref is left to the caller, so the input is found through the root element.
  const root = useRef<HTMLDivElement>(null);
  // Any text counts, even a single space. This has an effect only with `collapsable`.
  const isOpen = isFocused || value !== "";
  const focus = () => root.current?.querySelector("input")?.focus();

  // The caller's handler is taken out of the other props and called here, or one of the two would
  // replace the other.
  function handleFocus(event: FocusEvent<HTMLInputElement>) {
    setIsFocused(true);
    onFocus?.(event);
  }

  function handleBlur(event: FocusEvent<HTMLInputElement>) {
    setIsFocused(false);
    onBlur?.(event);
  }

  // The button disappears with the text, so focus goes to the input. With a mouse it never left,
  // as the button prevents the default of mouse down; with the keyboard it was on the button.
  function clear() {
    onChange("");
    focus();
  }

  return (
    <div
      ref={root}
      className={classNames(
        styles["search-input"],
        styles[`search-input--${size}`],
        isFocused && styles["search-input--focused"],
        disabled && styles["search-input--disabled"],
        collapsable && styles["search-input--collapsable"],
        collapsable && isOpen && styles["search-input--collapsable--open"],
        className,
      )}
    >
      <Icon source={Search} size="medium" className={styles["search-input__search-icon"]} />
      <input
        aria-label={ariaLabel}
        {...others}
        ref={ref}
        type="search"
        className={styles["search-input__input"]}
        value={value}
        disabled={disabled}
        onChange={(event) => onChange(event.target.value)}
        onFocus={handleFocus}
        onBlur={handleBlur}
      />
      {showClearIcon && value && !disabled && (
        <button
          type="button"
          aria-label="Clear search"
          className={styles["search-input__clear-icon"]}
          onMouseDown={(event) => event.preventDefault()}
          onClick={clear}
        >
          <Icon source={CloseCircleFilled} size="small" />
        </button>
      )}
      {loading && <Loader size="sm" className={styles["search-input__loader"]} />}
    </div>
  );
}
