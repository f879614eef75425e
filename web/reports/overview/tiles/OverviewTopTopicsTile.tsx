/*
 * Lists the top chat topics as bars, each linking to the topics report with that topic's id in the
 * query, inside a tile that links to the report as a whole. Without items, a hint and an
 * illustration take the place of the list.
 */
import { upperFirst } from "es-toolkit";
import { ChatTopicsIllustration } from "@/design-system/illustration/ChatTopicsIllustration";
import { Text } from "@/design-system/text/Text";
import { BarListRow } from "../../charts/small/BarListRow";
import { getReportPath, ReportName } from "../../report-names";
import type { TopicsTileProps } from "../catalogue/tile.types";
import styles from "./Tiles.module.css";
import { LinkArrow, TileTitle } from "./TileTitle";
import { TileLink, WidgetBox } from "./WidgetBox";

const PATH = getReportPath(ReportName.ChatTopics);

export function OverviewTopTopicsTile({ title, items }: TopicsTileProps) {
  // The longest bar sets the scale: counts of 12, 30 and 7 give 30. The leading 0 matters for an
  // empty list, where `Math.max` would otherwise return -Infinity.
  const largest = Math.max(0, ...items.map(({ count }) => count));
  // Links are nested here. A click on a topic reaches the outer box too, but `LinkContainer` acts
  // only for the nearest link, so one report opens and one click is tracked.
  return (
    <WidgetBox reportLink={PATH} reportName={ReportName.ChatTopics}>
      <div>
        <TileTitle title={title} />
        {items.length === 0 && (
          <Text as="div" className={styles.secondary}>
            See what customers ask about most, once there are enough chats.
          </Text>
        )}
      </div>
      {items.length === 0 ? (
        <ChatTopicsIllustration label="empty state illustration for top chat topics" />
      ) : (
        <div className={styles.topics}>
          {items.map(({ id, name, count }) => (
            <TileLink
              key={id}
              reportLink={`${PATH}?${new URLSearchParams({ id })}`}
              reportName={ReportName.ChatTopics}
              className={styles.topic}
            >
              <BarListRow
                label={upperFirst(name)}
                labelAddon={<LinkArrow />}
                value={count}
                maxValue={largest}
                valueSize="sm"
              />
            </TileLink>
          ))}
        </div>
      )}
    </WidgetBox>
  );
}
