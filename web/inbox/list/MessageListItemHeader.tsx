import type { ReactNode, Ref } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import styles from "./MessageListItem.module.css";
import { useMessageListItem } from "./message-list-item-context";

interface MessageListItemHeaderProps {
  children: ReactNode;
  className?: string;
  leftNode?: ReactNode;
  rightNode?: ReactNode;
  actions?: ReactNode;
  /** Keeps the actions on screen, for example while their menu is open. */
  showActions?: boolean;
  ref?: Ref<HTMLDivElement>;
}

export function MessageListItemHeader({
  children,
  className,
  leftNode,
  rightNode,
  actions,
  showActions = false,
  ref,
}: MessageListItemHeaderProps) {
  const { isHovered, isFocusWithin } = useMessageListItem();
  const isPointedAt = Boolean(actions) && (isHovered || isFocusWithin);
  return (
    <div ref={ref} className={classNames(styles.header, className)}>
      {leftNode && (
        <Text as="div" size="sm" className={styles.left}>
          {leftNode}
        </Text>
      )}
      <Text as="div" dir="auto" size="sm" bold textWrap="nowrap" className={styles.text}>
        {children}
      </Text>
      {rightNode && !isPointedAt && !showActions && <div className={styles.right}>{rightNode}</div>}
      {actions && (isPointedAt || showActions) && <div className={styles.actions}>{actions}</div>}
    </div>
  );
}
