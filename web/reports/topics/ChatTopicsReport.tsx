/*
 * Draws the body of the chat topics report: one card with the tiles, a picker for the colouring
 * measure, and the breakdown table. The topics and the measure come from the provider, while the
 * query is used here for its status.
 */
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { track } from "@/services/analytics/analytics.instance";
import { reportsNotificationsStore } from "@/stores/reports-notifications";
import { ChartCard } from "../cards/ChartCard";
import { NoDataEmptyState } from "../cards/empty/NoDataEmptyState";
import { ReportBody } from "../cards/ReportBody";
import { ReportName } from "../report-names";
import { useChatTopics, useChatTopicsQuery } from "./ChatTopicsProvider";
import { TopTopicsChart } from "./chart/TopTopicsChart";
import { MEASURE_KEYS, MEASURES, type TopicMeasure } from "./chat-topics";
import { TopicsBreakdown } from "./TopicsBreakdown";

/**
 * The options come from MEASURE_KEYS, which is why the picker's key can be cast to TopicMeasure
 * when it is selected.
 */
const MEASURE_OPTIONS = MEASURE_KEYS.map((key) => ({ key, element: MEASURES[key].label }));

export function ChatTopicsReport() {
  const query = useChatTopicsQuery();
  const { chatTopics, coloredBy, setColoredBy } = useChatTopics();
  // Runs on mount, so changing filters or the colouring does not count as opening the report
  // again.
  useMountEffect(() => {
    // A user who has found the report no longer needs the archive's tooltip about it.
    reportsNotificationsStore.getState().dismissChatTopicsPromoTooltip();
    track().chatTopicsOpened();
  });
  // Decides on both the picker and the chart: without topics the picker is gone and the empty
  // state takes the chart's place. The breakdown is passed in either case and has its own text for
  // an empty list. The card's loading flag follows isPlaceholderData, so it is set while the
  // topics of earlier filters are still shown, but not during a refetch of the same ones.
  const hasTopics = chatTopics.length > 0;
  return (
    <ReportBody queries={[query]}>
      <ChartCard
        title="Top topics"
        tooltip="Chats are grouped by what the customer asked about. The more chats a topic has, the larger its tile."
        loading={query.isPlaceholderData}
        headerRight={
          hasTopics && (
            <SimplePicker
              inlineLabel="Color by"
              placement="bottom-end"
              options={MEASURE_OPTIONS}
              selected={coloredBy}
              onSelect={(key) => setColoredBy(key as TopicMeasure)}
            />
          )
        }
        chart={
          hasTopics ? (
            <TopTopicsChart topics={chatTopics} />
          ) : (
            <NoDataEmptyState variant="chatBased" reportName={ReportName.ChatTopics} />
          )
        }
        breakdown={<TopicsBreakdown />}
      />
    </ReportBody>
  );
}
