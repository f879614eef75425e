import { useId } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import { track } from "@/services/analytics/analytics.instance";
import { useChatTopics } from "../ChatTopicsProvider";
import { RelatedChats } from "./RelatedChats";
import styles from "./TopicDetails.module.css";
import { TopicMetrics } from "./TopicMetrics";
import { TopicTags } from "./TopicTags";
import { TopicTrend } from "./TopicTrend";

export function TopicDetailsPanel() {
  const { selectedChatTopic: topic, setSelectedChatTopic } = useChatTopics();
  const titleId = useId();
  if (!topic) return null;

  function close() {
    track().chatTopicsTopicClosed();
    setSelectedChatTopic(null);
  }
  return (
    <aside aria-labelledby={titleId} className={styles.panel}>
      <div className={styles.panel__header}>
        <Heading as="h2" size="xs" id={titleId}>
          {topic.name}
        </Heading>
        <Button kind="plain" size="sm" icon={Close} aria-label="Close topic details" onClick={close} />
      </div>
      <div key={topic.id} className={styles.panel__body}>
        <TopicMetrics topic={topic} />
        <div className={styles.summary}>
          <Text as="h3" bold>
            Summary
          </Text>
          <Text as="div">{topic.description}</Text>
        </div>
        <RelatedChats chats={topic.example_thread_ids} />
        <TopicTags tags={topic.metrics.tags} />
        <TopicTrend counts={topic.metrics.chats_count_per_period} />
      </div>
    </aside>
  );
}
