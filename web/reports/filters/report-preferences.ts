import { useCallback } from "react";
import { useSearchParams } from "react-router";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { createPersistedStore } from "@/stores/persist-store";
import { toParamChanges } from "./filter-params";
import type { ReportFiltersState } from "./report-filters.types";

export const TIMEZONE_PARAM = "timezone";
export const CURRENCY_PARAM = "currency";

/** What the user chose last. It applies where the URL names nothing. */
const usePreferences = createPersistedStore<{ timezone: string | null; currency: string | null }>({
  name: "ReportsPreferences",
  create: () => ({ timezone: null, currency: null }),
  persisted: ["timezone", "currency"],
});

export function parseTimezone(id: string | null): string | undefined {
  // Temporal also takes offsets and whole timestamps, which the reports service doesn't.
  if (!id || !/^[a-z]/i.test(id)) return undefined;
  try {
    return Temporal.Now.zonedDateTimeISO(id).timeZoneId;
  } catch {
    return undefined;
  }
}

export const parseCurrency = (code: string | null): string | undefined =>
  code && /^[A-Z]{3}$/.test(code) ? code : undefined;

export const readReportTimezone = (params: URLSearchParams, preferred = usePreferences.getState().timezone): string =>
  parseTimezone(params.get(TIMEZONE_PARAM)) ?? parseTimezone(preferred) ?? currentTimeZone();

export const readPrimaryCurrency = (params: URLSearchParams, preferred = usePreferences.getState().currency): string =>
  parseCurrency(params.get(CURRENCY_PARAM)) ?? parseCurrency(preferred) ?? "USD";

/** The zone in which a report's days begin and end. The setter stores a range for the new zone in the same update. */
export function useReportTimezone() {
  const [params] = useSearchParams();
  const write = useSearchParamsWriter();
  const preferred = usePreferences((state) => state.timezone);
  const setTimezone = useCallback(
    (timezone: string, range?: Pick<ReportFiltersState, "from" | "to">) => {
      write({ [TIMEZONE_PARAM]: timezone, ...toParamChanges(range ?? {}) }, { push: true });
      usePreferences.setState({ timezone });
    },
    [write],
  );
  return [readReportTimezone(params, preferred), setTimezone] as const;
}

/** The currency to which sales are converted. */
export function usePrimaryCurrency() {
  const [params] = useSearchParams();
  const write = useSearchParamsWriter();
  const preferred = usePreferences((state) => state.currency);
  const setPrimaryCurrency = useCallback(
    (currency: string) => {
      write({ [CURRENCY_PARAM]: currency }, { push: true });
      usePreferences.setState({ currency });
    },
    [write],
  );
  return { primaryCurrency: readPrimaryCurrency(params, preferred), setPrimaryCurrency };
}
