import { pickBy } from "es-toolkit";
import { useCallback, useMemo, useState } from "react";
import { useSearchParams } from "react-router";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { alignFiltersToToday, getLastDays, limitFilters, toRangePatch } from "./date-ranges";
import { readFilterParams, toParamChanges } from "./filter-params";
import type { ReportDateConfig, ReportFiltersPatch, ReportFiltersState } from "./report-filters.types";
import { readReportTimezone, useReportTimezone } from "./report-preferences";

/** Adds a history entry unless `replace` is set. */
export type SetReportFilters = (patch: ReportFiltersPatch, options?: { replace?: boolean }) => void;

export interface ReportFiltersHook {
  (): readonly [ReportFiltersState, SetReportFilters];
  /** The same state outside React, for a loader. */
  read: (params: URLSearchParams) => ReportFiltersState;
  dateConfig: ReportDateConfig;
}

interface ReportFiltersOptions {
  /** Fill what the URL lacks, and are never written to it. The range defaults to the last 7 days. */
  defaults?: (today: Temporal.PlainDate) => ReportFiltersPatch;
  /** Written to the URL when the report opens, so that the user can remove them. */
  initialValues?: () => ReportFiltersPatch;
  /** Limits both the date picker and the range that a link brings along. */
  dateConfig?: ReportDateConfig;
}

export function useSetReportFilters(): SetReportFilters {
  const write = useSearchParamsWriter();
  return useCallback((patch, { replace = false } = {}) => write(toParamChanges(patch), { push: !replace }), [write]);
}

/** Creates a report's filters hook. Call it at module level. The state lives in the URL alone. */
export function createReportFiltersHook(options: ReportFiltersOptions = {}): ReportFiltersHook {
  const { defaults, initialValues, dateConfig = {} } = options;

  function resolve(params: URLSearchParams, today: Temporal.PlainDate, isOpening: boolean): ReportFiltersState {
    const state = {
      ...toRangePatch(getLastDays(7, today)),
      ...defaults?.(today),
      ...(isOpening && initialValues?.()),
      ...readFilterParams(params),
    };
    return limitFilters(alignFiltersToToday(state, today), dateConfig);
  }

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each report, while its module loads.
  function useReportFilters() {
    const [params] = useSearchParams();
    const { date: today } = useCurrentDate(useReportTimezone()[0]);
    const setFilters = useSetReportFilters();
    // The initial values reach the URL only with the next navigation.
    const [openingParams] = useState(params);
    const isOpening = params === openingParams;
    const filters = useMemo(() => resolve(params, today, isOpening), [params, today, isOpening]);

    useMountEffect(() => {
      if (!initialValues) return;
      const present = readFilterParams(params);
      setFilters(pickBy(initialValues(), (_, key) => !(key in present)));
    });
    return [filters, setFilters] as const;
  }

  const read = (params: URLSearchParams) =>
    resolve(params, Temporal.Now.plainDateISO(readReportTimezone(params)), true);
  return Object.assign(useReportFilters, { read, dateConfig });
}
