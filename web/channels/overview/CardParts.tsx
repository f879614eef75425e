/*
 * Holds the inner parts that channel cards share: a chip around an icon, and a body of header,
 * description and footer. The body is a fragment, so the caller supplies the box or link around
 * it.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./Overview.module.css";

export function IconChip({ icon }: { icon: IconComponent }) {
  return (
    <span className={styles.chip}>
      <Icon source={icon} />
    </span>
  );
}

interface CardContentProps {
  icon: IconComponent;
  title: string;
  /**
   * Any node, so that a card can show a skeleton here while its status loads.
   */
  status?: ReactNode;
  description: string;
  /** The footer. */
  children: ReactNode;
}

/** What is inside a card of the overview, or of the chat page's ways to share. */
export function CardContent({ icon, title, status, description, children }: CardContentProps) {
  return (
    <>
      <div className={styles.header}>
        <IconChip icon={icon} />
        <Text size="lg" bold>
          {title}
        </Text>
        {status && <div className={styles.status}>{status}</div>}
      </div>
      <Text className={styles.description}>{description}</Text>
      <div className={styles.footer}>{children}</div>
    </>
  );
}
