/*
 * Lays out an avatar beside a bold name with an optional badge, and a note below them that is left
 * out when absent or empty.
 */
import type { ReactNode } from "react";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import styles from "./AvatarLabel.module.css";

interface AvatarLabelProps {
  avatar: ReactNode;
  /**
   * May be a link instead of plain text. It gets no overflow tooltip here, unlike the note.
   */
  name: ReactNode;
  badge?: ReactNode;
  /** A second line. */
  note?: string;
}

/** Names a team or one of its members. */
export function AvatarLabel({ avatar, name, badge, note }: AvatarLabelProps) {
  return (
    <div className={styles.label}>
      {avatar}
      <div className={styles.texts}>
        <div className={styles.title}>
          <Text as="div" bold className={styles.name}>
            {name}
          </Text>
          {badge}
        </div>
        {note && (
          <Text as="div" size="sm" className={styles.note}>
            <OverflowTooltipText text={note} />
          </Text>
        )}
      </div>
    </div>
  );
}
