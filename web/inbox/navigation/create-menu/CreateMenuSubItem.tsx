import type { ReactNode } from "react";
import { IconTile } from "@/design-system/icon/IconTile";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./InboxCreateMenu.module.css";

export interface CreateMenuSubItemProps {
  icon: IconComponent;
  header: string;
  description: string;
  rightNode?: ReactNode;
}

export function CreateMenuSubItem({ icon, header, description, rightNode }: CreateMenuSubItemProps) {
  return (
    <div className={styles.item}>
      <IconTile source={icon} />
      <div className={styles.item__texts}>
        <Text as="div" size="md">
          {header}
        </Text>
        <Text as="div" size="xs" className={styles.item__description}>
          {description}
        </Text>
      </div>
      {rightNode}
    </div>
  );
}
