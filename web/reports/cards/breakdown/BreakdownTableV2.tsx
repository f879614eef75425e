/*
 * Joins the foldable section, the table and the export button. The props meant for the export are
 * taken out, and the rest goes to the table unchanged. Table and CSV file share the same rows.
 */
import type { ReportResult } from "@/services/reports/reports.types";
import type { ReportName } from "../../report-names";
import { ExportCsvButton } from "../ExportCsvButton";
import { BreakdownSection } from "./BreakdownSection";
import { BreakdownTable, type BreakdownTableProps } from "./BreakdownTable";
import { buildBreakdownCsv, getExportFilename } from "./breakdown-rows";

export interface BreakdownSectionProps<Result extends ReportResult<unknown>> extends BreakdownTableProps<Result> {
  reportName: ReportName;
  /** The report name by default. */
  exportFilenamePrefix?: string;
  /**
   * Handed on to the export button, not to the table.
   */
  onExport?: (csv: string) => void;
}

/** The foldable table under a chart, with the CSV export of its first result. */
export function BreakdownTableV2<Result extends ReportResult<unknown>>({
  reportName,
  exportFilenamePrefix = reportName,
  onExport,
  ...table
}: BreakdownSectionProps<Result>) {
  // Comparisons are not exported. Without any result there is no button, while the section and
  // table still render.
  const [result] = table.data;
  const exportButton = result && (
    <ExportCsvButton
      source="breakdown"
      filename={getExportFilename(exportFilenamePrefix, result)}
      getCsv={() => buildBreakdownCsv(result, table.rows)}
      {...{ reportName, onExport }}
    />
  );
  // The button is in the heading, so it remains when the table is folded.
  return (
    <BreakdownSection action={exportButton}>
      <BreakdownTable {...table} />
    </BreakdownSection>
  );
}
