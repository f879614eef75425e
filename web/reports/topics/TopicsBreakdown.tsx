/*
 * Lists the topics in a sortable table with a column for the name and one for each measure. The
 * rows share their selection with the tiles: a topic chosen there is highlighted here, and a click
 * on a row selects it for the whole report.
 */
import { useMemo } from "react";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { track } from "@/services/analytics/analytics.instance";
import { BreakdownSection } from "../cards/breakdown/BreakdownSection";
import { figureColumn } from "../cards/table/figure-columns";
import { SeriesColorSquare } from "../charts/legend/SeriesColorSquare";
import styles from "./ChatTopics.module.css";
import { useChatTopics } from "./ChatTopicsProvider";
import { type ChatTopic, formatMeasure, MEASURE_KEYS, MEASURES } from "./chat-topics";

/**
 * Looked up by measure key when the columns are built, so a new measure needs a width here too.
 */
const COLUMN_WIDTHS = { chats: 84, csat: 112, duration: 164 };

const COLUMNS: TableColumn<ChatTopic>[] = [
  {
    key: "name",
    header: "Topic",
    size: 150,
    fullWidth: true,
    sortable: true,
    sortValue: ({ name }) => name,
    renderCell: ({ name, color }) => (
      <div className={styles.topic}>
        <SeriesColorSquare color={color} size="12px" />
        <span className={styles.topic__name}>{name}</span>
      </div>
    ),
  },
  ...MEASURE_KEYS.map(
    (key): TableColumn<ChatTopic> => ({
      ...figureColumn(key, MEASURES[key].label, COLUMN_WIDTHS[key]),
      // A topic without a value sorts as -1, which puts it below one whose value is 0 instead of
      // level with it.
      sortValue: (topic) => MEASURES[key].getValue(topic) ?? -1,
      // Uses the same formatter as the tiles and their tooltips, so a figure reads alike in each
      // place.
      renderCell: (topic) => formatMeasure(topic, key),
    }),
  ),
];

const getRowId = ({ id }: ChatTopic) => id;

export function TopicsBreakdown() {
  const { chatTopics, selectedChatTopic, setSelectedChatTopic } = useChatTopics();
  // The set is replaced when the selection changes and otherwise stays the same object across
  // renders. Without a selection it is empty.
  const highlightedRows = useMemo(() => new Set(selectedChatTopic ? [selectedChatTopic.id] : []), [selectedChatTopic]);
  // Clicking the selected row selects it again and does not close it. The event names the
  // breakdown as the place of the click, so it is sent from here and not from the shared setter.
  function select({ item }: { item: ChatTopic }) {
    setSelectedChatTopic(item.id);
    track().chatTopicsTopicClicked({ placement: "breakdown" });
  }
  return (
    <BreakdownSection>
      <div className={styles.table}>
        <Table
          data={chatTopics}
          columns={COLUMNS}
          size="small"
          onRowClick={select}
          {...{ getRowId, highlightedRows }}
        />
        {chatTopics.length === 0 && (
          <Text as="div" className={styles.empty}>
            No topics in this period.
          </Text>
        )}
      </div>
    </BreakdownSection>
  );
}
