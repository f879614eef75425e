import { useId, useState } from "react";
import { ExpandButton } from "@/design-system/expand-button/ExpandButton";
import { Text } from "@/design-system/text/Text";
import type { ReportResult } from "@/services/reports/reports.types";
import type { ReportName } from "../../report-names";
import { ExportCsvButton } from "../ExportCsvButton";
import styles from "./Breakdown.module.css";
import { BreakdownTable, type BreakdownTableProps } from "./BreakdownTable";
import { buildBreakdownCsv, getExportFilename } from "./breakdown-rows";

export interface BreakdownSectionProps<Result extends ReportResult<unknown>> extends BreakdownTableProps<Result> {
  reportName: ReportName;
  /** The report name by default. */
  exportFilenamePrefix?: string;
  onExport?: (csv: string) => void;
}

/** The foldable table under a chart, with the CSV export of its first result. */
export function BreakdownTableV2<Result extends ReportResult<unknown>>({
  reportName,
  exportFilenamePrefix = reportName,
  onExport,
  ...table
}: BreakdownSectionProps<Result>) {
  const [isExpanded, setIsExpanded] = useState(true);
  const toggleId = useId();
  const [result] = table.data;
  return (
    <>
      <div className={styles.header}>
        <label htmlFor={toggleId} className={styles.header__toggle}>
          <ExpandButton
            id={toggleId}
            expanded={isExpanded}
            aria-label={isExpanded ? "Collapse breakdown section" : "Expand breakdown section"}
            onClick={() => setIsExpanded(!isExpanded)}
          />
          <Text bold>Breakdown</Text>
        </label>
        {result && (
          <ExportCsvButton
            source="breakdown"
            filename={getExportFilename(exportFilenamePrefix, result)}
            getCsv={() => buildBreakdownCsv(result, table.rows)}
            {...{ reportName, onExport }}
          />
        )}
      </div>
      {isExpanded && <BreakdownTable {...table} />}
    </>
  );
}
