import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { csvBlob } from "@/foundation/files/csv";
import { downloadBlob } from "@/foundation/files/download";
import { FileDownload } from "@/icons/lib/FileDownload";
import { track } from "@/services/analytics/analytics.instance";
import type { ReportName } from "../report-names";

interface ExportCsvButtonProps {
  /** Make the text with `buildCsv` or `csvFromMatrix`, which keep cells from running as formulas. */
  getCsv: () => string;
  /** ".csv" is added when it is missing. */
  filename: string;
  reportName: ReportName;
  /** What is exported, for analytics. */
  source: "breakdown" | "metrics_breakdown" | "heatmap" | "table" | "form_card";
  /** For a row of icon buttons. */
  iconOnly?: boolean;
  disabled?: boolean;
  onExport?: (csv: string) => void;
}

export function ExportCsvButton(props: ExportCsvButtonProps) {
  const { getCsv, filename, reportName, source, iconOnly, disabled, onExport } = props;
  const { pathname } = useLocation();
  function exportCsv() {
    const csv = getCsv();
    downloadBlob(csvBlob(csv), filename.endsWith(".csv") ? filename : `${filename}.csv`);
    onExport?.(csv);
    track().reportsDataExported({
      path: pathname,
      report_export_type: "csv",
      report_name: reportName,
      reports_export_source: source,
    });
  }
  const look = iconOnly ? ({ kind: "plain", tooltipContent: "Export CSV" } as const) : { children: "Export CSV" };
  return <Button size="sm" icon={FileDownload} disabled={disabled} onClick={exportCsv} {...look} />;
}
