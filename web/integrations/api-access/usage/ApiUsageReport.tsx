/*
 * Puts the usage page together from a filter bar, summary cards, a chart and a breakdown, which
 * all work from one `filters` object. Each change, whether from the bar, a card or the clear
 * button, goes through `change`. The report loaded here is pivoted for the chart, while the cards
 * and the breakdown run queries of their own with parameters from the same filters. The empty
 * state and the failure are built once and shared by the chart and the breakdown.
 */
import { useMemo, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Divider } from "@/design-system/divider/Divider";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { useScrolled } from "@/foundation/react/use-scrolled";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ReportEmptyState } from "@/reports/cards/empty/ReportEmptyState";
import { ReportGeneratedAt } from "@/reports/cards/ReportGeneratedAt";
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { getClientIdentifier } from "@/services/accounts/oauth-clients/clients.types";
import { personalTokensQuery } from "@/services/accounts/personal-tokens/personal-access-tokens.list";
import { invalidateApiUsage, usageReportQuery } from "@/services/platform-dashboard/api-usage.get";
import { UsageGroup } from "@/services/platform-dashboard/platform-dashboard.types";
import { ApiUsageBreakdown } from "./ApiUsageBreakdown";
import { ApiUsageChart } from "./ApiUsageChart";
import { ApiUsageSummaryCards } from "./ApiUsageSummaryCards";
import styles from "./Usage.module.css";
import { UsageFilterBar } from "./UsageFilterBar";
import { createUsageFilters, listPeriods, toReportParams, toSummaryParams, type UsageFilters } from "./usage-filters";
import { getValueName, type UsageOption } from "./usage-options";
import { pivotUsage } from "./usage-pivot";

/** Where the bar gets its shadow, in pixels. */
const SCROLL_OFFSET = 8;

/** Everything of the organization that calls an API: its OAuth clients and the user's tokens. */
function useSourceOptions(): UsageOption[] {
  // Both lists default to empty, so the report doesn't wait for the names of its sources and picks
  // them up once they load.
  const { data: clients = [] } = oauthClientsQuery.useQuery();
  const { data: tokens = [] } = personalTokensQuery.useQuery();
  return [
    ...clients.map((client) => ({ key: getClientIdentifier(client), name: client.name })),
    ...tokens.map(({ personal_token_id: key, name }) => ({ key, name })),
  ];
}

export function ApiUsageReport() {
  const sources = useSourceOptions();
  const { date: today, timezone } = useCurrentDate();
  // Holds only what the user has changed. Defaults that were left alone are renewed when `today`
  // changes, while a chosen value stays as it is.
  const [chosen, setChosen] = useState<Partial<UsageFilters>>({});
  const filters = useMemo(() => ({ ...createUsageFilters(today), ...chosen }), [today, chosen]);
  /** What the "Total" card goes back to. */
  const [totalGroup, setTotalGroup] = useState<UsageGroup>(UsageGroup.SERVICE);
  const scroller = useRef<HTMLDivElement>(null);
  const { scrolled } = useScrolled(scroller, SCROLL_OFFSET);

  const { data: report, dataUpdatedAt, isError, error } = usageReportQuery.useQuery(toReportParams(filters, timezone));
  const periods = useMemo(() => listPeriods(filters.range), [filters.range]);
  // Scrolling can re-render this component, and the chart memoizes its data by the pivot's `dates`
  // and `rows`, so the pivot should stay the same object until its input changes.
  const pivot = useMemo(() => report && pivotUsage(report, filters.group, periods), [report, filters.group, periods]);

  function change(changes: Partial<UsageFilters>): void {
    // Merges into the latest state, so two changes in a row don't undo each other.
    setChosen((current) => ({ ...current, ...changes }));
    // Grouping by status has a card of its own and isn't remembered. After going from another
    // group to the status, the "Total" card thus leads back to that other group. A change without
    // a group leaves the memory alone.
    if (changes.group && changes.group !== UsageGroup.RESPONSE_STATUS) setTotalGroup(changes.group);
  }

  // The range and the group don't count as filters and survive clearing. The status is cleared
  // with an explicit `undefined`, because leaving the key out would keep the chosen one in the
  // merge.
  const isFiltered = filters.service.length + filters.source.length > 0 || filters.responseStatus !== undefined;
  const clearFilters = isFiltered ? () => change({ service: [], source: [], responseStatus: undefined }) : undefined;
  const emptyState = <ReportEmptyState onClearFilters={clearFilters} />;
  // The button invalidates the API usage as a whole instead of refetching one query, so a click
  // also revives the summary cards.
  const failure = (
    <ReportEmptyState
      icon={AlertCircle}
      title="API usage couldn't be loaded"
      description={getLoadingAdvice(error)}
      action={
        <Button size="sm" onClick={() => void invalidateApiUsage()}>
          Try again
        </Button>
      }
    />
  );

  // The error is considered only without a pivot, so a chart that is already there survives a
  // failed refresh. The skeleton is as high as the chart, which keeps the content below from
  // jumping.
  function renderChart() {
    if (!pivot) {
      if (isError) return failure;
      return (
        <SkeletonWrapper animated role="status" aria-label="Loading API usage">
          <SkeletonText width="100%" height={280} />
        </SkeletonWrapper>
      );
    }
    if (pivot.rows.length === 0) return emptyState;
    return (
      <ApiUsageChart
        pivot={pivot}
        group={filters.group}
        getName={(value) => getValueName(filters.group, value, sources)}
      />
    );
  }

  // `dataUpdatedAt` is 0 until a report has loaded, so no time is shown before that.
  return (
    <div className={styles.report}>
      <UsageFilterBar {...{ filters, sources, today }} isScrolled={scrolled} onChange={change}>
        {clearFilters && (
          <Button kind="text" size="sm" onClick={clearFilters}>
            Clear filters
          </Button>
        )}
      </UsageFilterBar>
      <div ref={scroller} className={styles.body}>
        <div className={styles.card}>
          <ApiUsageSummaryCards
            params={toSummaryParams(filters, timezone)}
            status={filters.responseStatus}
            group={filters.group}
            onTotalSelect={() => change({ group: totalGroup })}
            onResponseSelect={() => change({ group: UsageGroup.RESPONSE_STATUS })}
          />
          {renderChart()}
          <Divider />
          <ApiUsageBreakdown {...{ filters, sources, periods, emptyState, failure }} />
        </div>
        {dataUpdatedAt > 0 && <ReportGeneratedAt dateTime={dataUpdatedAt} timezone={timezone} copy="local" />}
      </div>
    </div>
  );
}
