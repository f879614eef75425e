/*
 * Shows the result of a skill as a title with optional detail lines beside a spinner or an icon.
 * It keeps no state: the scene that plays it decides when one outcome replaces another.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./SkillScene.module.css";

interface ConversationOutcomeProps {
  title: string;
  /**
   * Each line is also its own React key, so the lines of one outcome must differ.
   */
  details?: readonly string[];
  /**
   * Ignored while `isLoading` is set.
   */
  icon?: IconComponent;
  /** Shows a spinner in place of the icon. */
  isLoading?: boolean;
}

/** What a skill did in the chat. */
export const ConversationOutcome = ({ title, details = [], icon, isLoading = false }: ConversationOutcomeProps) => (
  <div className={styles.outcome}>
    {isLoading ? <Loader size="sm" /> : icon && <Icon source={icon} size="small" />}
    <div>
      <Text as="div" size="xs" semiBold>
        {title}
      </Text>
      {details.map((line) => (
        <Text key={line} as="div" size="xs" className={styles.outcome__detail}>
          {line}
        </Text>
      ))}
    </div>
  </div>
);
