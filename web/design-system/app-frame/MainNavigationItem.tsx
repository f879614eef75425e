/*
 * Renders one entry of the main navigation: an icon inside a link, button or custom element, with
 * a badge and a label. The frame's state decides whether the label appears as a tooltip or as
 * visible text. A click updates that state first, opening a panel that isn't docked, and then runs
 * the caller's handler.
 */
import type { ElementType, MouseEventHandler, ReactNode } from "react";
import { classNames } from "../class-names";
import type { PolymorphicProps } from "../polymorphic";
import { Text } from "../text/Text";
import { Tooltip } from "../tooltip/Tooltip";
import { useAppFrame } from "./app-frame-context";
import styles from "./MainNavigation.module.css";
import { MainNavigationBadge, type MainNavigationBadgeValue } from "./MainNavigationBadge";

interface OwnProps {
  id?: string;
  /**
   * Names the control for assistive technology too, as its content is just the icon. Without it
   * there is neither tooltip nor text.
   */
  label?: string;
  icon?: ReactNode;
  badge?: MainNavigationBadgeValue;
  /** Marks the current page. */
  active?: boolean;
  disabled?: boolean;
  hideTooltip?: boolean;
  /** Renders the icon at full opacity, for logos and images. */
  disableOpacity?: boolean;
  className?: string;
  onClick?: MouseEventHandler;
  href?: string;
}

export function MainNavigationItem<Element extends ElementType = "a">({
  id,
  label,
  icon,
  badge,
  active = false,
  disabled = false,
  hideTooltip = false,
  disableOpacity = false,
  as,
  className,
  onClick,
  ...others
}: PolymorphicProps<OwnProps, Element>) {
  const frame = useAppFrame();
  const isLabelShown = frame.showNavigationLabels && Boolean(label);
  const hasTooltip = !hideTooltip && Boolean(label) && !disabled && !frame.showNavigationLabels;
  // Disabled wins over `as`: an `href` left in `others` does nothing on a `span`. Otherwise `as`
  // wins over `href`, and with neither it is a button.
  const Tag: ElementType = disabled ? "span" : (as ?? (others.href ? "a" : "button"));

  const handleClick: MouseEventHandler = (event) => {
    // The mouse has opened an unpinned panel by now, but not the keyboard or a finger.
    if (frame.isFloatingSideNavigationEnabled || !frame.isNavigationPinned) frame.setUnpinnedNavigationVisibility(true);
    // Selecting the current page again may not navigate, so the counter tells the section about
    // it.
    if (active) frame.triggerNavigationReselection();
    onClick?.(event);
  };

  // The order of the spreads matters: `others` can replace the button's `type`, but not the role,
  // the click handler or the label. The badge stays outside the control, beside it.
  const trigger = (
    <>
      <Tag
        {...(Tag === "button" && { type: "button" })}
        {...others}
        {...(disabled ? { role: "button", "aria-disabled": true } : { onClick: handleClick })}
        aria-label={label}
        aria-current={active ? "page" : undefined}
        draggable={false}
        className={classNames(
          styles["main-navigation__link"],
          active && styles["main-navigation__link--active"],
          disabled && styles["main-navigation__link--disabled"],
          disableOpacity && styles["main-navigation__link--no-opacity"],
        )}
      >
        {icon}
      </Tag>
      <MainNavigationBadge value={badge} />
    </>
  );

  // Without a tooltip, `Tooltip` is kept and forced closed instead of being left out, so the
  // trigger keeps its place in the tree when labels are switched on. The visible text is hidden
  // from assistive technology because `aria-label` already says it.
  return (
    <div
      id={id}
      className={classNames(
        styles["main-navigation__item"],
        isLabelShown && styles["main-navigation__item--with-label"],
        className,
      )}
    >
      <Tooltip
        kind="invert"
        placement="right"
        offsetMainAxis={12}
        floatingStrategy="fixed"
        delayGroup
        useClickHookProps={{ ignoreMouse: true }}
        triggerClassName={styles["main-navigation__trigger"]}
        triggerRenderer={trigger}
        {...(!hasTooltip && { isVisible: false })}
      >
        {label}
      </Tooltip>
      {isLabelShown && (
        <Text
          aria-hidden="true"
          size="xs"
          className={classNames(styles["main-navigation__label"], active && styles["main-navigation__label--active"])}
        >
          {label}
        </Text>
      )}
    </div>
  );
}
