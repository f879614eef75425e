/*
 * Wraps the shared button and holds no state: `expanded` sets both `aria-expanded` and a style
 * class. The caller's props follow the defaults and can override them, except `className`, which
 * is merged.
 */
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Button, type ButtonProps } from "../button/Button";
import { classNames } from "../class-names";
import styles from "./ExpandButton.module.css";

interface ExpandButtonProps extends ButtonProps {
  expanded: boolean;
}

/** Expands and collapses a section. */
export function ExpandButton({ expanded, className, ...others }: ExpandButtonProps) {
  return (
    <Button
      kind="plain"
      size="sm"
      icon={ChevronRight}
      iconProps={{ className: styles["expand-button__icon"] }}
      aria-expanded={expanded}
      {...others}
      className={classNames(expanded && styles["expand-button--expanded"], className)}
    />
  );
}
