import { upperFirst } from "es-toolkit";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, Lines, Panel } from "@/design-system/illustration/shapes";
import { Text } from "@/design-system/text/Text";
import { BarListRow } from "../../charts/small/BarListRow";
import { getReportPath, ReportName } from "../../report-names";
import type { TopicsTileProps } from "../catalogue/tile.types";
import styles from "./Tiles.module.css";
import { LinkArrow, TileTitle } from "./TileTitle";
import { TileLink, WidgetBox } from "./WidgetBox";

const PATH = getReportPath(ReportName.ChatTopics);

function TopicsIllustration() {
  return (
    <Illustration height={190} label="empty state illustration for top chat topics">
      <Panel x={120} y={28} width={196} height={134}>
        {["Delivery", "Returns", "Payments"].map((topic, index) => (
          <g key={topic}>
            <Chip x={16} y={20 + index * 38} width={56}>
              {topic}
            </Chip>
            <Lines x={82} y={26 + index * 38} widths={[96 - index * 28]} />
          </g>
        ))}
      </Panel>
      <Bubble own x={36} y={52} widths={[52, 34]} />
      <Bubble own x={50} y={102} widths={[40]} tone="green" />
    </Illustration>
  );
}

export function OverviewTopTopicsTile({ title, items }: TopicsTileProps) {
  const largest = Math.max(0, ...items.map(({ count }) => count));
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
        <TopicsIllustration />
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
