/*
 * Gathers the filters, timezone and currency into the context that the sales query builders take.
 */
import type { ReportFiltersHook } from "../filters/create-report-filters-hook";
import { usePrimaryCurrency, useReportTimezone } from "../filters/report-preferences";
import type { SalesContext } from "./sales-queries";

/**
 * Pass the same filter hook on every render, since it is called as a hook here.
 */
export function useSalesContext(useFilters: ReportFiltersHook): SalesContext {
  const [filters] = useFilters();
  const [timezone] = useReportTimezone();
  return { filters, timezone, currency: usePrimaryCurrency().primaryCurrency };
}
