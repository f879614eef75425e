/*
 * Shows the currency picker of a report and sends an analytics event with the report's name and
 * the currency at each selection.
 */
import { track } from "@/services/analytics/analytics.instance";
import { ConvertToCurrencySelect } from "../../filters/bar/ConvertToCurrencySelect";
import type { ReportName } from "../../report-names";

export function ReportCurrencySelect({ reportName }: { reportName: ReportName }) {
  return (
    <ConvertToCurrencySelect
      onSelect={(currency) => track().reportsCurrencySwitched({ report_name: reportName, currency })}
    />
  );
}
