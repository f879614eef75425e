/*
 * Renders one row of the side navigation: a link or button with icon space, label and right node,
 * and beside it an optional action and divider, all inside a wrapper. useActiveItem gets its ref
 * from that wrapper, scrolls the row into view within its scroll container while it is active, and
 * counts repeated selections for the ripple. A click closes the floating panel where the app frame
 * uses one, then goes on to the caller's handler. The expandable list context has a say only in
 * whether the divider appears.
 */
import type { ElementType, MouseEventHandler, ReactNode } from "react";
import { useAppFrame } from "../app-frame/app-frame-context";
import { classNames } from "../class-names";
import { Divider } from "../divider/Divider";
import type { PolymorphicProps } from "../polymorphic";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { useExpandableList } from "./expandable-list-context";
import { ItemLeftNode, type SideNavigationLeftNode } from "./ItemLeftNode";
import styles from "./SideNavigationItem.module.css";
import { useActiveItem } from "./use-active-item";

interface OwnProps {
  label?: ReactNode;
  leftNode?: SideNavigationLeftNode;
  /**
   * True renders the icon's span even without a leftNode; false leaves out the span, and a given
   * leftNode with it.
   */
  shouldKeepIconSpace?: boolean;
  /**
   * Only adds a class; the icon is still rendered.
   */
  isIconHidden?: boolean;
  /** At the right end: a counter or a badge. */
  rightNode?: ReactNode;
  /** A button, which lies over the item's end because a link can't contain it. */
  action?: ReactNode;
  /** Marks the current page. */
  active?: boolean;
  isHighlighted?: boolean;
  isMainEntry?: boolean;
  isBold?: boolean;
  withDivider?: boolean;
  /**
   * Has to hand its ref on to a DOM element, because useActiveItem observes and scrolls that
   * element.
   */
  wrapperAs?: ElementType;
  /** A click leaves a floating panel open. */
  preventFloatingDismiss?: boolean;
  /**
   * Runs on mouse enter and also on focus, so one visit can call it twice.
   */
  onItemHover?: () => void;
  onItemBlur?: () => void;
  className?: string;
  onClick?: MouseEventHandler;
  href?: string;
}

export type SideNavigationItemProps<Element extends ElementType = "a"> = PolymorphicProps<OwnProps, Element>;

export function SideNavigationItem<Element extends ElementType = "a">({
  label,
  leftNode,
  shouldKeepIconSpace = true,
  isIconHidden = false,
  rightNode,
  action,
  active = false,
  isHighlighted = false,
  isMainEntry = false,
  isBold = false,
  withDivider = false,
  as,
  wrapperAs: Wrapper = "div",
  preventFloatingDismiss = false,
  onItemHover,
  onItemBlur,
  className,
  onClick,
  ...others
}: SideNavigationItemProps<Element>) {
  const { isFloatingSideNavigationEnabled, setUnpinnedNavigationVisibility } = useAppFrame();
  // Without a provider the context is an empty object, and the list then counts as expanded.
  const { isListExpanded = true } = useExpandableList();
  const { ref, reselection } = useActiveItem(active);
  // An explicit as wins. Otherwise href "/inbox" gives a link and no href gives a button, whose
  // type keeps it from submitting a surrounding form.
  const Tag: ElementType = as ?? (others.href ? "a" : "button");
  const isTextLabel = typeof label === "string";

  const handleClick: MouseEventHandler = (event) => {
    // Comes before onClick and doesn't look at the event, so preventDefault in the caller's
    // handler doesn't keep the panel open.
    if (isFloatingSideNavigationEnabled && !preventFloatingDismiss) setUnpinnedNavigationVisibility(false);
    onClick?.(event);
  };

  // The props after others override it, so hover and focus handlers have to come in as onItemHover
  // and onItemBlur. The ripple's key changes with each reselection, which mounts a new span and
  // lets an animation on it start afresh.
  return (
    <Wrapper ref={ref} className={classNames(action != null && styles.wrapper, className)} data-active={active}>
      <Tag
        {...(Tag === "button" && { type: "button" })}
        {...others}
        aria-current={active ? "page" : undefined}
        draggable={false}
        onClick={handleClick}
        onFocus={onItemHover}
        onMouseEnter={onItemHover}
        onBlur={onItemBlur}
        onMouseLeave={onItemBlur}
        className={classNames(
          styles.item,
          active && styles["item--active"],
          isMainEntry && styles["item--main-entry"],
          isIconHidden && styles["item--icon-hidden"],
          isHighlighted && styles["item--highlighted"],
          isBold && styles["item--bold"],
        )}
      >
        {reselection > 0 && <span key={reselection} aria-hidden="true" className={styles.item__ripple} />}
        {shouldKeepIconSpace && (
          <span className={styles["item__left-node"]}>{leftNode && <ItemLeftNode node={leftNode} />}</span>
        )}
        {isTextLabel ? (
          <Text as="span" className={styles.item__label}>
            <OverflowTooltipText text={label} tooltip={{ placement: "right", triggerAs: "span" }} />
          </Text>
        ) : (
          <span className={styles.item__label}>{label}</span>
        )}
        {rightNode != null && <span className={styles["item__right-node"]}>{rightNode}</span>}
      </Tag>
      {action != null && <span className={styles.action}>{action}</span>}
      {withDivider && isListExpanded && (
        <Divider color={DesignToken.BorderBasicSecondary} className={styles.item__divider} />
      )}
    </Wrapper>
  );
}
