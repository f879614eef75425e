/*
 * Shows the details of the topic selected in the chat topics context, and nothing while none is
 * selected. It also manages keyboard focus: selecting a topic moves the focus into the panel, and
 * closing it returns the focus to the element that had it before.
 */
import { useEffect, useId, useRef } from "react";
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
  const panel = useRef<HTMLElement>(null);
  const opener = useRef<HTMLElement>(null);
  const topicId = topic?.id;
  // The panel comes last in the tab order and may cover the report, so the focus follows the selection into it.
  useEffect(() => {
    // Closing sets the topic to null, which runs this effect again. Stopping here leaves the focus
    // where `close` has put it.
    if (topicId === undefined) return;
    const { activeElement } = document;
    // When the topic changes while the panel itself has the focus, the earlier opener is kept, or
    // closing would try to focus the panel that is going away.
    if (activeElement instanceof HTMLElement && activeElement !== panel.current) opener.current = activeElement;
    panel.current?.focus({ preventScroll: true });
  }, [topicId]);
  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!topic) return null;

  function close() {
    track().chatTopicsTopicClosed();
    setSelectedChatTopic(null);
    opener.current?.focus({ preventScroll: true });
  }
  // The body is keyed by the topic's id, so another topic starts with fresh state, such as lists
  // that are shortened again.
  return (
    <aside
      ref={panel}
      tabIndex={-1}
      aria-labelledby={titleId}
      className={styles.panel}
      onKeyDown={({ key }) => key === "Escape" && close()}
    >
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
