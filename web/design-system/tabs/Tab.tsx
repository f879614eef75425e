/*
 * Draws one tab as a link when it has an `href` and as a button otherwise, with an optional icon,
 * count and suffix around the label. It holds no state: `selected` comes from the caller and sets
 * the bold text, the badge kind and `aria-selected`. Other code finds the chosen tab in the DOM by
 * that attribute together with the role.
 */
import type { AnchorHTMLAttributes, ButtonHTMLAttributes, ElementType, ReactNode, Ref } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { Badge } from "../badge/Badge";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import styles from "./Tabs.module.css";
import type { TabSize } from "./tabs.types";

interface TabProps
  extends Omit<ButtonHTMLAttributes<HTMLElement>, "type">,
    Pick<AnchorHTMLAttributes<HTMLElement>, "href" | "target" | "rel"> {
  children?: ReactNode;
  selected?: boolean;
  size?: TabSize;
  icon?: IconComponent;
  /**
   * Zero is a count and is shown as "(0)"; only undefined leaves the parentheses out.
   */
  count?: number;
  maxCountDisplay?: number;
  asBadge?: boolean;
  suffix?: ReactNode;
  ref?: Ref<HTMLElement>;
  "data-animated-indicator"?: true;
}

export function Tab({
  children,
  selected = false,
  size = "md",
  icon,
  count,
  maxCountDisplay,
  asBadge = false,
  suffix,
  href,
  disabled = false,
  className,
  ...others
}: TabProps) {
  // A link has no disabled state, so `disabled` changes neither its attributes nor its look.
  const isDisabled = disabled && !href;
  // With a maximum of 99, a count of 150 reads "99+" and 99 stays 99.
  const countText =
    maxCountDisplay !== undefined && count !== undefined && count > maxCountDisplay ? `${maxCountDisplay}+` : count;
  // `others` comes before `role`, `aria-selected` and `className`, so a caller can't replace what
  // the tab list searches for.
  return (
    <Text<ElementType>
      as={href ? "a" : "button"}
      {...(href ? { href } : { type: "button", disabled })}
      {...others}
      role="tab"
      aria-selected={selected}
      bold={selected}
      className={classNames(
        className,
        styles.tab,
        styles[`tab--${size}`],
        selected && styles["tab--selected"],
        isDisabled && styles["tab--disabled"],
      )}
    >
      {icon && (
        <span className={styles.tab__icon}>
          <Icon source={icon} size="small" />
        </span>
      )}
      <span className={styles.tab__label}>{children}</span>
      {count !== undefined && !asBadge && <Text>({countText})</Text>}
      {asBadge && (
        <Badge
          count={count}
          max={maxCountDisplay}
          size="sm"
          kind={selected ? "secondary" : "tertiary"}
          // Keeps its room until the count is known, or the next tabs would move away from the pointer.
          className={count === undefined ? styles.tab__unknown : undefined}
        />
      )}
      {suffix && <span className={styles.tab__suffix}>{suffix}</span>}
    </Text>
  );
}
