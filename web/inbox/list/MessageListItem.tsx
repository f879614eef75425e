import { type MouseEvent, type ReactNode, useEffect, useMemo, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import focusRing from "@/design-system/focus/focus-ring.module.css";
import { useFocusWithin } from "@/design-system/interaction/use-focus-within";
import { watchLostPointer } from "@/design-system/interaction/watch-lost-pointer";
import styles from "./MessageListItem.module.css";
import { MessageListItemContext, type MessageListItemKind } from "./message-list-item-context";

interface MessageListItemProps {
  children: ReactNode;
  className?: string;
  ariaLabel?: string;
  avatarNode?: ReactNode;
  footerNode?: ReactNode;
  /** The row's conversation is open. */
  active?: boolean;
  isEditing?: boolean;
  kind?: MessageListItemKind;
  tabIndex?: number;
  onClick?: () => void;
}

/** A row of an inbox list. A click anywhere opens it, except on the controls inside. */
export function MessageListItem({
  children,
  className,
  ariaLabel,
  avatarNode,
  footerNode,
  active = false,
  isEditing = false,
  kind = "default",
  tabIndex = 0,
  onClick,
}: MessageListItemProps) {
  const [isHovered, setIsHovered] = useState(false);
  const row = useRef<HTMLDivElement>(null);
  const { isFocusWithin, focusHandlers } = useFocusWithin((target) => row.current?.contains(target));
  const isImportant = kind === "important";
  const isInactive = kind === "inactive";
  const state = useMemo(
    () => ({ isHovered, isFocusWithin, isImportant, isInactive, tabIndex }),
    [isHovered, isFocusWithin, isImportant, isInactive, tabIndex],
  );

  // Its place changes while the pointer is on it, which browsers don't report as a leaving.
  useEffect(() => {
    if (isHovered) return watchLostPointer([row.current], () => setIsHovered(false));
  }, [isHovered]);

  /** What shows a tooltip or a card on hover keeps the click from the row's button. */
  function openFromContent({ target, currentTarget }: MouseEvent): void {
    // A portal's events arrive here too.
    if (!(target instanceof Element) || !currentTarget.contains(target)) return;
    if (!target.closest("a, button")) onClick?.();
  }

  return (
    <MessageListItemContext value={state}>
      <div
        ref={row}
        className={classNames(
          styles.item,
          kind !== "default" && styles[`item--${kind}`],
          active && styles["item--active"],
          isEditing && styles["item--editing"],
          className,
        )}
        // A tap counts as hovering before it counts as a press, and would end on the actions that hovering shows. React
        // reports no entering when the row above is removed and this one moves under the pointer.
        onPointerOver={({ pointerType }) => setIsHovered(pointerType === "mouse")}
        onPointerLeave={() => setIsHovered(false)}
        {...focusHandlers}
      >
        {isEditing ? (
          <div className={styles.frame}>{children}</div>
        ) : (
          <>
            <button
              type="button"
              className={classNames(styles.open, focusRing.inside)}
              aria-label={ariaLabel}
              aria-current={active || undefined}
              tabIndex={tabIndex}
              onClick={onClick}
            />
            {avatarNode && <div className={styles.avatar}>{avatarNode}</div>}
            {/* biome-ignore lint/a11y: the row's button serves the keyboard. */}
            <div className={styles.content} onClick={openFromContent}>
              {children}
              {footerNode && <div className={styles.footer}>{footerNode}</div>}
            </div>
          </>
        )}
      </div>
    </MessageListItemContext>
  );
}
