/*
 * Lists the sales of each teammate, team or agent type in a table that can be exported. The groups
 * get their names from the report directory, and the columns come from the same rows as the
 * chart's tabs, so both show the same figures.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import type { SalesGrouping, SalesResult } from "@/services/reports/reports.types";
import { getExportFilename } from "../cards/breakdown/breakdown-rows";
import { type FigureColumn, FiguresTableCard, NameCell } from "../cards/metrics/FiguresTableCard";
import { getSalesRows } from "../cards/sales/SalesBreakdown";
import { useReportDirectory } from "../directories/report-directory";
import { ReportName } from "../report-names";
import { GROUPING_LABELS } from "./SalesGroupingSelect";
import { listSalesGroups, type SalesGroup } from "./sales-groups";

export function SalesGroupsCard({ result, groupBy }: { result: SalesResult; groupBy: SalesGrouping }) {
  const groups = listSalesGroups(result.grouped_records, groupBy, useReportDirectory());
  const label = GROUPING_LABELS[groupBy];
  // The currency is the one the result was calculated in. Taking it from the current filters could
  // put a new currency on old amounts while a request is running.
  const figures: FigureColumn<SalesGroup>[] = getSalesRows(result.currencies.primary_currency);
  return (
    <FiguresTableCard
      title={`Sales by ${label.toLowerCase()}`}
      tooltip="An order counts once: for the last agent who joined its chat, and for the chat's team."
      reportName={ReportName.EarnedSales}
      filename={getExportFilename(`sales_by_${groupBy}`, result)}
      rows={groups}
      nameLabel={label}
      getName={({ name }) => name}
      renderName={({ name, email, avatar }) => (
        <NameCell title={email}>
          {groupBy === "agents" && (
            <Avatar type={avatar ? "image" : "text"} src={avatar} text={name} alt="" size="xs" />
          )}
          {name}
        </NameCell>
      )}
      figures={figures}
    />
  );
}
