/*
 * Renders a picker of currency codes for the open report and stores the choice as the primary
 * currency. The options come from a query over the report's range and time zone, joined by the
 * current choice when the query doesn't return it. The component keeps no state of its own, and
 * `onSelect` tells the parent after the preference is set.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { Icon } from "@/design-system/icon/Icon";
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import { Money } from "@/icons/lib/Money";
import { orderCurrenciesQuery } from "@/services/reports/order-currencies.get";
import { toRangeFilters } from "../../query/report-range";
import { getRange } from "../date-ranges";
import { useTotalSalesFilters } from "../report-filters-hooks";
import { usePrimaryCurrency, useReportTimezone } from "../report-preferences";
import styles from "./ReportFilters.module.css";

/** The currencies of the orders in the open report's period. */
function useOrderCurrencies(): string[] {
  const [filters] = useTotalSalesFilters();
  const [timezone] = useReportTimezone();
  // The filters are reduced to their range, so the report's other filters don't affect which
  // currencies are offered.
  const request = { distribution: "year", timezone, filters: toRangeFilters(getRange(filters), timezone) } as const;
  // While a changed range or time zone loads, the previous list stays. Before the first answer the
  // list is empty, and the picker offers just the primary currency.
  return orderCurrenciesQuery.useQuery(request, { placeholderData: keepPreviousData }).data ?? [];
}

export function ConvertToCurrencySelect({ onSelect }: { onSelect?: (currency: string) => void }) {
  const { primaryCurrency, setPrimaryCurrency } = usePrimaryCurrency();
  const used = useOrderCurrencies();
  // The selected code must be among the options. With EUR and USD in use and GBP selected, they
  // become EUR, GBP, USD. Sorting a new array leaves the query's cached one untouched.
  const codes = used.includes(primaryCurrency) ? used : [...used, primaryCurrency].sort((a, b) => a.localeCompare(b));
  return (
    <SimplePicker
      inlineLabel={<Icon source={Money} />}
      placement="bottom-start"
      options={codes.map((code) => ({ key: code, element: code }))}
      selected={primaryCurrency}
      onSelect={(code) => {
        // An empty selection is ignored, so the report keeps its currency.
        if (!code) return;
        setPrimaryCurrency(code);
        onSelect?.(code);
      }}
      tooltipProps={{ placement: "bottom", portal: true }}
      tooltip={
        <div className={styles["currency-tooltip"]}>
          <p>Select currency for the report.</p>
          <p>Available currencies are based on the orders from the selected period of time.</p>
        </div>
      }
    />
  );
}
