/*
 * Renders the entries of a menu and labelled groups of them. An entry becomes a link, a button or
 * a plain box depending on its props, and its click handler settles whether the list around it,
 * which sees the click next, closes the menu.
 */
import { type CSSProperties, type ElementType, type MouseEvent, type ReactNode, useContext, useId } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import { RichMenuContext } from "./RichMenu";
import styles from "./RichMenu.module.css";

interface BoxProps {
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
  children: ReactNode;
}

interface RichMenuItemProps extends BoxProps {
  /** Makes the entry a checkbox. */
  checked?: boolean;
  /**
   * The entry stays focusable and is only announced as disabled, so the arrow keys still reach it.
   */
  disabled?: boolean;
  keepOpenOnClick?: boolean;
  increasedHeight?: boolean;
  onClick?: (event: MouseEvent) => void;
  /** Opens in a new window. */
  href?: string;
}

export function RichMenuItem({
  checked,
  disabled = false,
  keepOpenOnClick = false,
  increasedHeight = false,
  onClick,
  href,
  className,
  ...others
}: RichMenuItemProps) {
  const { keepOpen } = useContext(RichMenuContext);
  const plainTag = onClick ? "button" : "div";
  // A URL wins over a handler; with neither, the entry is a static box that may hold controls of
  // its own.
  const Tag: ElementType = href ? "a" : plainTag;

  function handleClick(event: MouseEvent): void {
    if (disabled) {
      // Also tells the list to leave the menu open.
      event.preventDefault();
      return;
    }
    // Preventing the default would keep a link from opening, so a link asks through the context
    // instead. For other entries the prevented default is the signal.
    if (keepOpenOnClick && href) keepOpen();
    else if (keepOpenOnClick) event.preventDefault();
    onClick?.(event);
  }

  // A disabled link loses its href and with it its place in the tab order, which tabIndex 0 gives
  // back. An entry with checked set to false is still a checkbox; only undefined makes it an
  // ordinary one.
  return (
    <div role="presentation">
      <Tag
        {...others}
        {...(Tag === "button" && { type: "button" })}
        {...(href && !disabled && { href, target: "_blank", rel: "noopener noreferrer" })}
        role={checked === undefined ? "menuitem" : "menuitemcheckbox"}
        aria-checked={checked}
        aria-disabled={disabled}
        tabIndex={disabled ? 0 : undefined}
        onClick={handleClick}
        className={classNames(
          styles.item,
          increasedHeight && styles["item--increased-height"],
          Tag === "div" && styles["item--static"],
          className,
        )}
      />
    </div>
  );
}

interface RichMenuGroupProps extends BoxProps {
  label?: string;
  ariaLabel?: string;
}

/**
 * ariaLabel takes precedence over the visible label as the group's name. The label is hidden from
 * screen readers as content, but can still name the group through its id.
 */
export function RichMenuGroup({ label, ariaLabel, className, children, ...others }: RichMenuGroupProps) {
  const labelId = useId();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a group of menu entries, not of form fields.
    <div
      {...others}
      role="group"
      aria-label={ariaLabel}
      aria-labelledby={label && !ariaLabel ? labelId : undefined}
      className={classNames(styles.group, className)}
    >
      {label && (
        <Text as="div" size="xs" semiBold id={labelId} aria-hidden="true" className={styles.group__label}>
          {label}
        </Text>
      )}
      {children}
    </div>
  );
}
