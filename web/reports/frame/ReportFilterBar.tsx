/*
 * Connects the generic filters bar to one report: values come from the report's filters hook, and
 * changes go back to it and, where enabled, to analytics. It supplies the value, change handlers
 * and date limits itself, so callers can't pass them. Other options go through to the bar, with
 * the distribution switch placed ahead of the caller's static filters.
 */
import { DistributionFilter } from "@/design-system/distribution-filter/DistributionFilter";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { useSearchReader } from "@/routing/search-params/use-search-params-writer";
import { track } from "@/services/analytics/analytics.instance";
import { ReportFilters, type ReportFiltersProps } from "../filters/bar/ReportFilters";
import type { ReportFiltersHook } from "../filters/create-report-filters-hook";
import type { ReportFiltersPatch } from "../filters/report-filters.types";
import { useTrackFiltersApplied } from "../filters/use-track-filters-applied";
import type { ReportName } from "../report-names";

export interface ReportFilterBarOptions
  extends Omit<ReportFiltersProps, "value" | "getLatestValue" | "onChange" | "onTimezoneChange" | "dateFilterConfig"> {
  /** Shows the daily/hourly switch, and names the analytics event that using it sends. */
  distributionSwitch?: "daily-hourly-switched" | "filters-applied" | "untracked";
  /** Off for a report that sends no filters-applied event. */
  tracksFilters?: boolean;
  /** Off for a report that sends none for a new time zone. */
  tracksTimezone?: boolean;
}

interface ReportFilterBarProps extends ReportFilterBarOptions {
  name: ReportName;
  /**
   * Called as a hook during render, so it must stay the same one while the bar is mounted. Its
   * read function and dateConfig are used as well.
   */
  useFilters: ReportFiltersHook;
}

/** Binds the filters bar to a report's filters and analytics. */
export function ReportFilterBar(props: ReportFilterBarProps) {
  // The time zone default follows tracksFilters, so turning that off silences both unless
  // tracksTimezone is set explicitly.
  const {
    name,
    useFilters,
    distributionSwitch,
    tracksFilters = true,
    tracksTimezone = tracksFilters,
    staticFilters,
    ...bar
  } = props;
  const [filters, setFilters] = useFilters();
  // Lets getLatestValue parse the search at the moment it is called, instead of returning the
  // filters of the last render.
  const readSearch = useSearchReader();
  // Also handed to the bar as its time zone handler: called with a string, it reports a zone
  // change rather than a patch.
  const trackFiltersApplied = useTrackFiltersApplied(filters, name);

  // The filters from this render don't include the patch yet, so it is passed to tracking too.
  function change(patch: ReportFiltersPatch) {
    setFilters(patch);
    if (tracksFilters) trackFiltersApplied(patch);
  }
  function changeDistribution(distribution: "daily" | "hourly") {
    setFilters({ distribution });
    // No patch is needed, since the event leaves distribution out. With "untracked" the switch
    // works but sends nothing.
    if (distributionSwitch === "filters-applied") trackFiltersApplied();
    if (distributionSwitch === "daily-hourly-switched") {
      track().reportsDailyHourlySwitched({ path: getCurrentPath(), report_name: name, reports_period: distribution });
    }
  }

  return (
    <ReportFilters
      {...bar}
      value={filters}
      getLatestValue={() => useFilters.read(new URLSearchParams(readSearch()))}
      onChange={change}
      onTimezoneChange={tracksTimezone ? trackFiltersApplied : undefined}
      dateFilterConfig={useFilters.dateConfig}
      staticFilters={
        <>
          {distributionSwitch && (
            <DistributionFilter value={filters.distribution ?? "daily"} onChange={changeDistribution} />
          )}
          {staticFilters}
        </>
      }
    />
  );
}
