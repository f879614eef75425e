/*
 * Ranks a topic's tags by how many chats carry them and draws a bar beside each name, or a hint if
 * there are no tags.
 */
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import { ShortenedList } from "./ShortenedList";
import styles from "./TopicDetails.module.css";

export function TopicTags({ tags }: { tags: Record<string, number> }) {
  // Sorting comes before `ShortenedList` cuts the list, so the tags it shows at first are the most
  // frequent ones.
  const ranking = Object.entries(tags).sort(([, a], [, b]) => b - a);
  // The top count sets the full bar width: with counts of 8 and 2 the bars take 100% and 25%.
  const highest = ranking[0]?.[1] ?? 0;
  return (
    <DetailsCard defaultOpen withDivider label={`Tags (${ranking.length})`}>
      {ranking.length === 0 ? (
        <Text className={styles.secondary}>Tag chats to get more insights.</Text>
      ) : (
        <ShortenedList>
          {ranking.map(([name, count]) => (
            <li key={name} className={styles.tag}>
              <Text className={styles.truncated}>{name}</Text>
              <div className={styles.tag__bar} style={{ width: `${(count / highest) * 100}%` }} />
              <Text size="sm" className={styles.secondary}>
                {formatNumber(count)}
              </Text>
            </li>
          ))}
        </ShortenedList>
      )}
    </DetailsCard>
  );
}
