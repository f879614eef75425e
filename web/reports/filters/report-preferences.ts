import { useNavigate, useSearchParams } from "react-router";
import { currentTimeZone } from "@/foundation/format/date.convert";
import {
  type SearchParamChanges,
  useSearchParamsWriter,
  useSearchReader,
} from "@/routing/search-params/use-search-params-writer";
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

/** A preference that is also the URL parameter of the same name. Its setter adds a history entry. */
function usePreference(name: typeof TIMEZONE_PARAM | typeof CURRENCY_PARAM, read: typeof readReportTimezone) {
  const [params] = useSearchParams();
  const navigate = useNavigate();
  const readSearch = useSearchReader();
  const write = useSearchParamsWriter();
  const preferred = usePreferences((state) => state[name]);
  const value = read(params, preferred);

  async function change(next: string, otherChanges?: SearchParamChanges) {
    const current = new URLSearchParams(readSearch());
    if (!current.has(name)) {
      // The entry that is left must name its value, or going back to it would show the new preference.
      current.set(name, value);
      await navigate({ search: `?${current}` }, { replace: true, preventScrollReset: true });
    }
    write({ [name]: next, ...otherChanges }, { push: true });
    usePreferences.setState({ [name]: next });
  }
  return [value, change] as const;
}

/** The zone in which a report's days begin and end. The setter stores a range for the new zone in the same update. */
export function useReportTimezone() {
  const [timezone, change] = usePreference(TIMEZONE_PARAM, readReportTimezone);
  const setTimezone = (next: string, range?: Pick<ReportFiltersState, "from" | "to">) =>
    void change(next, toParamChanges(range ?? {}));
  return [timezone, setTimezone] as const;
}

/** The currency to which sales are converted. */
export function usePrimaryCurrency() {
  const [primaryCurrency, change] = usePreference(CURRENCY_PARAM, readPrimaryCurrency);
  return { primaryCurrency, setPrimaryCurrency: (currency: string) => void change(currency) };
}
