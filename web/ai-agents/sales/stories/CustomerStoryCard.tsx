/*
 * Renders a customer story as one link that opens in a new tab.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import type { CustomerStory } from "./customer-stories";
import styles from "./Stories.module.css";

/**
 * The aria-label replaces the link's inner text for screen readers, which hear the company, the
 * result and the call to read, but not the period. Value and caption are joined into one phrase,
 * such as "21% of online sales helped along by AI Agent".
 */
export const CustomerStoryCard = ({ story: { company, period, value, caption, url } }: { story: CustomerStory }) => (
  <a
    href={url}
    target="_blank"
    rel="noopener noreferrer"
    aria-label={`${company}: ${value} ${caption}. Read story`}
    className={styles.story}
  >
    <span className={styles.heading}>
      <span className={styles.value}>{value}</span>
      <Text size="sm" semiBold className={styles.action}>
        Read story
        <Icon source={ArrowForward} size="small" />
      </Text>
    </span>
    <Text>{caption}</Text>
    <Text size="sm" className={styles.secondary}>
      {company} · {period}
    </Text>
  </a>
);
