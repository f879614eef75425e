/*
 * Lays out a topic's key figures as a description list: chats, average duration, rated chats and
 * CSAT. Values that the topic tiles can be colored by are formatted through `formatMeasure`, while
 * the rated share is worked out here. The two rating figures add a bar that splits their total in
 * two.
 */
import type { ReactNode } from "react";
import { Display } from "@/design-system/display/Display";
import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { FlatBarChart, type FlatBarItem } from "../../charts/small/FlatBarChart";
import { type ChatTopic, countRated, formatMeasure } from "../chat-topics";
import styles from "./TopicDetails.module.css";

const GREEN = "var(--sequential-green-500)";

/**
 * Without `parts` the bar is left out and just the label and the figure appear.
 */
function Metric({ label, parts, children }: { label: string; parts?: FlatBarItem[]; children: ReactNode }) {
  return (
    <div className={styles.metric}>
      <Text as="dt" size="sm" className={styles.secondary}>
        {label}
      </Text>
      <dd className={styles.metric}>
        <Display as="div" size="sm" bold={false}>
          {children}
        </Display>
        {parts && <FlatBarChart items={parts} />}
      </dd>
    </div>
  );
}

export function TopicMetrics({ topic }: { topic: ChatTopic }) {
  const { count, ratings } = topic.metrics;
  // Good plus bad ratings. With 40 chats, 12 good and 3 bad, this is 15: the bar splits into 15
  // rated and 25 not rated, and the share is 15 / 40 = 0.375. With no ratings, `rated &&` passes 0
  // on before the division, so a topic without chats doesn't yield 0 / 0.
  const rated = countRated(topic);
  return (
    <dl className={styles.metrics}>
      <Metric label="Chats">{formatMeasure(topic, "chats")}</Metric>
      <Metric label="Avg.chat duration">{formatMeasure(topic, "duration")}</Metric>
      <Metric
        label="Rated chats"
        parts={[
          { title: "Total rated", value: rated, color: GREEN },
          { title: "Not rated", value: count - rated, color: "var(--categorical-main-15)" },
        ]}
      >
        {formatNumber(rated)} <Text className={styles.secondary}>({formatPercentage(rated && rated / count)})</Text>
      </Metric>
      <Metric
        label="Avg. CSAT"
        parts={[
          { title: "Rated good", value: ratings.good, color: GREEN },
          { title: "Rated bad", value: ratings.bad, color: "var(--categorical-main-5)" },
        ]}
      >
        {formatMeasure(topic, "csat")}
      </Metric>
    </dl>
  );
}
