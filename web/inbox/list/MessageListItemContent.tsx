import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import styles from "./MessageListItem.module.css";
import { useMessageListItem } from "./message-list-item-context";

interface MessageListItemContentProps {
  children: ReactNode;
  className?: string;
  leftNode?: ReactNode;
  rightNode?: ReactNode;
}

export function MessageListItemContent({ children, className, leftNode, rightNode }: MessageListItemContentProps) {
  const { isImportant } = useMessageListItem();
  return (
    <div className={classNames(styles.preview, className)}>
      {leftNode && <div className={styles.left}>{leftNode}</div>}
      <Text as="div" dir="auto" size="sm" semiBold={isImportant} textWrap="nowrap" className={styles.text}>
        {children}
      </Text>
      {rightNode && <div className={styles.right}>{rightNode}</div>}
    </div>
  );
}
