/*
 * Shows four figures of an agent for the current date range, each with its value for the previous
 * range and the difference. The agent's `platform_bot_id` goes into a filter, the filter and the
 * range into the reports query, and the result through `ListState` to the tiles. The same id and
 * range build the link to the full report, so that the report opens on what the tiles show.
 */
import { useMemo } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { ListState } from "@/design-system/list/ListState";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { defaultDateRanges, formatRangeComparison } from "@/foundation/format/date-range";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { buildReportLink } from "@/reports/links/report-link";
import { MetricPlain } from "@/reports/overview/tiles/MetricPlain";
import { useAiAgentQueriesData } from "@/reports/query/use-ai-agent-queries-data";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { agentFilter } from "@/services/reports/reports-api.helpers";
import styles from "./AiAgentOverview.module.css";

/**
 * Joins the date ranges with the report figures for one bot. The query result is spread last, so a
 * field of the same name in it would replace `ranges` or `timezone`.
 */
function useOverviewPerformance(botId: string) {
  const { date, timezone } = useCurrentDate();
  // Recomputed only when `date` changes; other renders reuse the same ranges.
  const ranges = useMemo(() => defaultDateRanges(date), [date]);
  // Keeps one filter object per bot, so a render doesn't hand the query hook a new one.
  const filter = useMemo(() => agentFilter(botId), [botId]);
  // Only the current range is passed on. The previous one serves the header text, and the values
  // to compare with come back in the query result.
  const { from, to } = ranges.current;
  return { ranges, timezone, ...useAiAgentQueriesData(from, to, timezone, filter) };
}

/**
 * Four blocks in the same grid as the tiles, so the layout holds when the figures arrive. A tile
 * added below needs another entry here.
 */
const Skeleton = () => (
  <div className={styles.metrics} data-testid="performance-skeleton">
    {["rate", "chats", "score", "transferred"].map((figure) => (
      <SkeletonText key={figure} animated width="100%" height={141} />
    ))}
  </div>
);

/** The agent's last seven days beside the seven before them. */
export function PerformanceData({ agentId }: { agentId: string }) {
  // Reports are filtered by this id, not by the `agentId` of the route.
  const { platform_bot_id: botId } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { ranges, timezone, isPending, isFetching, error, refetch, ...figures } = useOverviewPerformance(botId);
  const navigate = useNavigate();
  // The id is encoded because it stands inside a query string, where a character such as "&" would
  // otherwise end the parameter.
  const report = buildReportLink(`/reports/ai-agent?ai_agent=${encodeURIComponent(botId)}`, {
    dateRange: ranges.current,
    timezone,
  });
  // The tiles below are children of `ListState`, so their props are evaluated on each render, even
  // while the skeleton or the error is shown. Each of these four must therefore be an object in
  // every state of the query; an undefined one would throw here in the render.
  const { aiResolutionRate: rate, aiAgentTotalChatsResult: chats, aiAgentCsatScore: csat } = figures;
  const { transferredChats: transferred } = figures;
  // A refetch counts as loading too: `data` is withheld until it ends, so old figures don't stay
  // on screen as if they were new. `count` is fixed at 1 because the figures form one record, not
  // a list that could be empty.
  const isLoading = isPending || isFetching;
  return (
    <section aria-label="Performance data">
      <header className={styles.section__header}>
        <div>
          <Heading as="h2" size="xs">
            Performance data
          </Heading>
          <Text as="span" size="sm" className={styles.secondary}>
            {formatRangeComparison(ranges.current, ranges.previous)}
          </Text>
        </div>
        <Button size="sm" onClick={() => navigate(report)}>
          View full report
        </Button>
      </header>
      <ListState
        query={{ data: error || isLoading ? undefined : figures, isError: error !== undefined, isFetching, refetch }}
        count={1}
        skeleton={<Skeleton />}
        empty={null}
        errorTitle="We couldn't load the performance data"
      >
        <div className={styles.metrics}>
          <MetricPlain
            title="AI resolution rate"
            description="Percentage of chats resolved by AI Agent."
            units="percentage"
            currentPeriodValue={rate.currentRangeAiResolvedRate}
            previousPeriodValue={rate.compareRangeAiResolvedRate}
            differenceValue={rate.differenceValue}
          />
          <MetricPlain
            title="AI Agent chats"
            description="Total number of chats handled by AI Agent."
            units="numbers"
            currentPeriodValue={chats.currentRange}
            previousPeriodValue={chats.compareRange}
            differenceValue={chats.differenceValue}
          />
          <MetricPlain
            title="AI Agent CSAT score"
            description="Percentage of positive ratings in chats handled by AI Agent."
            units="percentage"
            currentPeriodValue={csat.currentRangeCsat}
            previousPeriodValue={csat.compareRangeCsat}
            differenceValue={csat.differenceValue}
          />
          <MetricPlain
            title="Transferred chats"
            description="Percentage of chats AI Agent transferred to human agents."
            units="percentage"
            invertedTrend
            currentPeriodValue={transferred.currentRange}
            previousPeriodValue={transferred.compareRange}
            differenceValue={transferred.differenceValue}
          />
        </div>
      </ListState>
    </section>
  );
}
