/*
 * A titled group of entries whose header is a plain label, a button that folds the list, or an
 * entry in its own right. The open state comes from a hook that combines the parent's `isOpen`,
 * the defaults and the active child, and this component turns it into height, `inert` and ARIA
 * attributes. Entries are rendered only while the hook reports the list as mounted. If `maxItems`
 * is set, they pass through the expandable list, which hides the surplus.
 */
import { type MouseEventHandler, type ReactNode, useId } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { useHeightResizer } from "../measurement/use-height-resizer";
import { Text } from "../text/Text";
import { ExpandableNavigationList } from "./ExpandableNavigationList";
import styles from "./SideNavigationGroup.module.css";
import { useSideNavigationGroupState } from "./use-side-navigation-group-state";

interface SideNavigationGroupProps {
  /**
   * `null` keeps the header element but gives it the class for an absent header.
   */
  label: ReactNode;
  id?: string;
  isCollapsible?: boolean;
  isOpen?: boolean;
  defaultOpen?: boolean;
  hasActiveChild?: boolean;
  onClick?: MouseEventHandler;
  /** Called when the group must open because the user navigated to one of its entries. */
  onAutoOpen?: () => void;
  /** Shows only so many entries, and the others behind "More". */
  maxItems?: number;
  /**
   * Passed on to the expandable list, so it has no effect without `maxItems`.
   */
  shouldOpenExpandableList?: boolean;
  rightNode?: ReactNode;
  /**
   * Suits a total that the open list already shows entry by entry. A header with `isLinkLabel`
   * ignores it.
   */
  hideRightNodeWhenOpen?: boolean;
  labelWrapperClassName?: string;
  /** The header is an entry itself and leads somewhere. */
  isLinkLabel?: boolean;
  active?: boolean;
  draggableButton?: ReactNode;
  isDragging?: boolean;
  isOverlay?: boolean;
  children?: ReactNode;
}

export function SideNavigationGroup({
  label,
  id,
  isOpen: externalIsOpen,
  onClick,
  maxItems,
  shouldOpenExpandableList,
  rightNode,
  hideRightNodeWhenOpen = false,
  labelWrapperClassName,
  isLinkLabel = false,
  active = false,
  draggableButton,
  children,
  ...options
}: SideNavigationGroupProps) {
  // `isLinkLabel` wins over `isCollapsible`: such a header is still a button, but it has no
  // chevron and no `aria-expanded`.
  const isCollapsible = Boolean(options.isCollapsible) && !isLinkLabel;
  // The computed `isCollapsible` must come after the spread, or the raw prop in `options` would
  // override it.
  const group = useSideNavigationGroupState({ ...options, isCollapsible, externalIsOpen, children });
  // An open list is limited to this measured height, because CSS cannot animate a `max-height` of
  // `none`. During the initial render `none` is used all the same, together with a class of its
  // own.
  const { size, handleResizeRef } = useHeightResizer();
  const listId = useId();
  // Compares with `null` loosely, so a `rightNode` of 0 is still shown, while `null` and
  // `undefined` are not.
  const isRightNodeShown = rightNode != null && !(hideRightNodeWhenOpen && group.isOpen && !isLinkLabel);

  // The group's state is asked to change before the parent's `onClick` runs, so the handler cannot
  // stop the toggle.
  const handleClick: MouseEventHandler = (event) => {
    group.toggle();
    onClick?.(event);
  };

  // Only strings get the semi-bold text. An element is used as it is and brings its own style.
  const text = typeof label === "string" ? <Text semiBold>{label}</Text> : label;
  return (
    <div id={id} className={styles.group}>
      <div
        className={classNames(
          styles.group__header,
          label === null && styles["group__header--absent"],
          active && styles["group__header--active"],
          (isCollapsible || isLinkLabel) && styles["group__header--clickable"],
          labelWrapperClassName,
        )}
      >
        {draggableButton && (
          <div className={classNames(isCollapsible && styles["group__draggable--on-hover"])}>{draggableButton}</div>
        )}
        {isCollapsible || isLinkLabel ? (
          <button
            type="button"
            {...(isCollapsible && { "aria-expanded": group.isOpen, "aria-controls": listId })}
            aria-current={active ? "page" : undefined}
            className={classNames(styles.group__label, styles.group__toggle)}
            onClick={handleClick}
          >
            {isCollapsible && (
              <Icon
                source={ChevronDown}
                size="small"
                className={classNames(styles.group__chevron, group.isOpen && styles["group__chevron--open"])}
              />
            )}
            {text}
          </button>
        ) : (
          <div className={styles.group__label}>{text}</div>
        )}
        {isRightNodeShown && <div className={styles["group__right-node"]}>{rightNode}</div>}
      </div>
      <div
        ref={group.listWrapperRef}
        id={listId}
        inert={!group.isOpen}
        className={classNames(styles.group__list, group.isInitialRender && styles["group__list--still"])}
        style={{ maxHeight: group.isOpen ? (group.isInitialRender ? "none" : size) : 0 }}
      >
        {group.isMounted && (
          <div ref={handleResizeRef}>
            {maxItems === undefined ? (
              children
            ) : (
              <ExpandableNavigationList maxItems={maxItems} shouldOpenExpandableList={shouldOpenExpandableList}>
                {children}
              </ExpandableNavigationList>
            )}
          </div>
        )}
      </div>
    </div>
  );
}
