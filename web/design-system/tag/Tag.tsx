import type { ComponentPropsWithRef, KeyboardEvent, ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./Tag.module.css";
import { TagRemove } from "./TagRemove";

export type TagSize = "sm" | "md" | "lg" | "xl";

export type TagKind =
  | "default"
  | "success"
  | "error"
  | "warning"
  | "info"
  | "purple"
  | "black"
  | "gray"
  | "ai-agent"
  | "gradient01"
  | "gradient02"
  | "gradient03"
  | "gradient04"
  | "gradient05"
  | "gradient06"
  | "gradient07"
  | "gradient08"
  | "gradient09"
  | "gradient10"
  | "gradient11";

export interface TagProps extends Omit<ComponentPropsWithRef<"span">, "children"> {
  children?: ReactNode;
  /** The text, when there are no children. */
  value?: ReactNode;
  /** A kind that isn't known, such as a colour that came with data, looks like `default`. */
  kind?: TagKind | (string & {});
  size?: TagSize;
  iconOnly?: boolean;
  outline?: boolean;
  /** `interactive` looks as if it could be pressed, and with `onClick` the keyboard can do so too. */
  mode?: "default" | "interactive";
  /** Adds a remove button. */
  onRemove?: () => void;
  removeLabel?: string;
  /** Shows the remove button only on hover and for the keyboard. */
  dismissibleOnHover?: boolean;
  isEditing?: boolean;
  disabled?: boolean;
  leftNode?: ReactNode;
  rightNode?: ReactNode;
}

/** The text is the button rather than the whole tag, since the remove button can't be nested in it. */
const PRESSABLE = {
  role: "button",
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    if (event.key !== "Enter" && event.key !== " ") return;
    event.preventDefault();
    event.currentTarget.click();
  },
};

export function Tag({
  value,
  children = value,
  kind = "default",
  size = "md",
  iconOnly = false,
  outline = false,
  mode = "default",
  onRemove,
  removeLabel,
  dismissibleOnHover = false,
  isEditing = false,
  disabled = false,
  leftNode,
  rightNode,
  className,
  ...others
}: TagProps) {
  const isPressable = mode === "interactive" && !disabled && others.onClick && others.tabIndex === undefined;
  return (
    <span
      {...others}
      {...(disabled && { onClick: undefined })}
      aria-disabled={disabled || undefined}
      className={classNames(
        styles.tag,
        styles[`tag--${kind as TagKind}`] ?? styles["tag--default"],
        styles[`tag--${size}`],
        iconOnly && styles["tag--icon-only"],
        outline && styles["tag--outline"],
        mode === "interactive" && !disabled && styles["tag--interactive"],
        onRemove && dismissibleOnHover && styles["tag--dismissible-on-hover"],
        isEditing && styles["tag--editing"],
        disabled && styles["tag--disabled"],
        className,
      )}
    >
      {leftNode && <span className={styles.tag__node}>{leftNode}</span>}
      <span className={styles["tag__content-wrapper"]} {...(isPressable && PRESSABLE)}>
        <span className={styles.tag__content}>{children}</span>
      </span>
      {rightNode && <span className={styles.tag__node}>{rightNode}</span>}
      {onRemove && !disabled && (
        <TagRemove
          label={removeLabel ?? (typeof children === "string" ? `Remove ${children}` : "Remove")}
          className={classNames(styles.tag__remove, dismissibleOnHover && styles["tag__remove--hover"])}
          size={size}
          onRemove={onRemove}
        />
      )}
    </span>
  );
}
