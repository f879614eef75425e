import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { type ChatTopic, countChats } from "../chat-topics";
import { OtherTopicsTile } from "./OtherTopicsTile";
import { TopicTile } from "./TopicTile";
import styles from "./TopTopicsChart.module.css";

interface GroupProps {
  /** Their chats decide the group's share of its parent. */
  topics: ChatTopic[];
  direction?: "row" | "column";
  /** By default, a tile for each topic. */
  children?: ReactNode;
}

function Group({ topics, direction = "row", children }: GroupProps) {
  if (topics.length === 0) return null;
  return (
    <div
      className={classNames(styles.group, direction === "column" && styles["group--column"])}
      style={{ flexGrow: countChats(topics) }}
    >
      {children ?? topics.map((topic) => <TopicTile key={topic.id} topic={topic} />)}
    </div>
  );
}

/** Tiles in three rows, with areas in proportion to their chats. Takes the topics with the largest first. */
export function TopTopicsChart({ topics }: { topics: ChatTopic[] }) {
  const [thirdRow, leftover] = [topics.slice(7, 10), topics.slice(10)];
  return (
    <div className={styles.chart}>
      <Group topics={topics.slice(0, 4)}>
        <Group topics={topics.slice(0, 2)} />
        <Group topics={topics.slice(2, 4)} direction="column" />
      </Group>
      <Group topics={topics.slice(4, 7)} />
      <Group topics={[...thirdRow, ...leftover]}>
        {thirdRow.map((topic) => (
          <TopicTile key={topic.id} topic={topic} />
        ))}
        {leftover.length > 0 && <OtherTopicsTile topics={leftover} />}
      </Group>
    </div>
  );
}
