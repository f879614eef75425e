/*
 * Shows when teammates were available, as a searchable table with a CSV export. The requested
 * range gives the days, and each teammate is joined with their segments into a row for those days.
 * Status and search then narrow the rows, and the table, the export and the empty state all work
 * from that same narrowed list. Only the status and the search text are local state; the data and
 * the report's filters come from outside.
 */
import { useMemo, useState } from "react";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { ClearSearchButton } from "@/design-system/search-input/ClearSearchButton";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import type { TeammateActivityResult } from "@/services/reports/teammate-reports.get";
import { getExportFilename } from "../../cards/breakdown/breakdown-rows";
import { ChartCard } from "../../cards/ChartCard";
import { ExportCsvButton } from "../../cards/ExportCsvButton";
import { ReportEmptyState } from "../../cards/empty/ReportEmptyState";
import { ReportGrid } from "../../cards/ReportGrid";
import { ReportRangeLimitNote } from "../../cards/ReportRangeLimitNote";
import { useAppliedFilters } from "../../filters/applied-filters";
import { useTeammateActivityFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import type { StaffMember } from "../staff-queries";
import styles from "./Activity.module.css";
import { ActivityTable } from "./ActivityTable";
import { StatusLegend } from "./AvailabilityStatus";
import { buildActivityCsv, getTeammateActivity, listActivityDays } from "./activity-days";

const TITLE = "Activity";
const reportName = ReportName.TeammateActivity;

/**
 * The keys are the values that `status` takes. The row filter compares with `all` alone, so a
 * further key added here would act like `active` until the filter knows it.
 */
const STATUS_OPTIONS = [
  { key: "all", element: "All" },
  { key: "active", element: "Active" },
];

/**
 * There is no result to read the days from yet, so the table has a fixed five columns whatever the
 * range. The title and the toolbar's class are those of the loaded card.
 */
export function ActivitySkeleton() {
  return (
    <ReportGrid>
      <ChartCard
        title={TITLE}
        aboveChart={
          <div className={styles.toolbar}>
            <SkeletonText animated width={240} height={32} />
          </div>
        }
        chart={<TableSkeleton size="large" columns={5} withAvatar />}
      />
    </ReportGrid>
  );
}

interface ActivityCardProps {
  result: TeammateActivityResult;
  /**
   * Decides which rows can exist: activity under an id that isn't in this list is not shown.
   */
  teammates: StaffMember[];
  loading: boolean;
}

export function ActivityCard({ result, teammates, loading }: ActivityCardProps) {
  // Starts at `active`, which is what the card's tooltip promises about teammates without
  // activity.
  const [status, setStatus] = useState<string | null>("active");
  const [search, setSearch] = useState("");
  const { clearFilters } = useAppliedFilters();
  const { request, agent_activity: segments } = result;
  const days = useMemo(() => listActivityDays(request), [request]);
  // Each teammate gets a row, with an empty list in place of missing segments. Search and status
  // are left out of the dependencies on purpose of cost: typing filters these rows again but
  // doesn't recompute their totals.
  const allRows = useMemo(
    () => teammates.map((teammate) => ({ ...teammate, ...getTeammateActivity(segments[teammate.id] ?? [], days) })),
    [teammates, segments, days],
  );
  const wanted = search.trim().toLowerCase();
  // Any status but `all`, null included, keeps only the ids that are keys of `segments`, whatever
  // their lists hold. The search is trimmed and ignores case, and an empty one is contained in any
  // name, so it hides nobody who has one.
  const rows = allRows
    .filter(({ id }) => status === "all" || id in segments)
    .filter(({ name, email }) => [name, email].some((text) => text?.toLowerCase().includes(wanted)));

  // Sets the status to `all`, not back to the initial `active`, since teammates without activity
  // would otherwise stay hidden after the user asked to see everyone. The report's applied filters
  // go too, as they may be what emptied the list.
  function clear() {
    setSearch("");
    setStatus("all");
    clearFilters();
  }

  return (
    <ChartCard
      title={TITLE}
      tooltip="See when your teammates were available for a chat during a given day. Keep in mind, that teammates without any activity are hidden by default."
      loading={loading}
      subtitle={<ReportRangeLimitNote reportName={TITLE} constraint={useTeammateActivityFilters.dateConfig} />}
      headerRight={
        <ExportCsvButton
          source="table"
          reportName={reportName}
          filename={getExportFilename(reportName, result)}
          getCsv={() => buildActivityCsv(rows, days)}
          disabled={rows.length === 0}
        />
      }
      aboveChart={
        <div className={styles.toolbar}>
          <div className={styles.toolbar__controls}>
            <div className={styles.toolbar__search}>
              <SearchInput
                size="sm"
                placeholder="Search teammates"
                ariaLabel="Search teammates"
                value={search}
                onChange={setSearch}
              />
            </div>
            <SimplePicker inlineLabel="Status:" options={STATUS_OPTIONS} selected={status} onSelect={setStatus} />
          </div>
          <StatusLegend />
        </div>
      }
      chart={
        rows.length > 0 ? (
          <ActivityTable {...{ rows, days }} timezone={request.timezone} />
        ) : (
          <ReportEmptyState
            title="No matching teammates found"
            description="Try adjusting your search or filters, or clear them to view all teammates."
            action={<ClearSearchButton kind="link" onClear={clear} />}
          />
        )
      }
    />
  );
}
