/*
 * Route for emailing a report. It narrows the export types to those that the user's permissions
 * allow and hands them to the form, or shows a not-found page if none is left.
 */
import { GenericErrorPage } from "@/routing/errors/GenericErrorPage";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { EXPORT_TYPES, isTicketExport } from "@/services/reports/exports/exports.types";
import { ReportsApiErrorType } from "@/services/reports/reports-api.error";
import { getReportHandle } from "../frame/create-report-route";
import { ReportErrorBoundary } from "../frame/ReportErrorBoundary";
import { ReportFrame } from "../frame/ReportFrame";
import { ReportName } from "../report-names";
import { SendExportForm } from "./SendExportForm";

const TITLE = "Send report";
const NOT_FOUND = { errorType: ReportsApiErrorType.NotFound };

export const handle = getReportHandle(TITLE, "Email a report to your teammates.");

export function ErrorBoundary() {
  return <ReportErrorBoundary name={ReportName.SendExport} title={TITLE} kind="generic" />;
}

export default function SendExport() {
  const { resolver: has } = usePermissionResolver();
  // Each type is checked against its own permission. Somebody who may export only tickets
  // therefore gets the form with ticket types alone, and without the recurring delivery.
  const types = EXPORT_TYPES.filter((type) =>
    has(isTicketExport(type) ? Permission.ExportTicketingReports : Permission.AccessReportExports),
  );
  // The form counts on at least one type. Given none, it would preselect the first of all types,
  // which this user may not export.
  if (types.length === 0) return <GenericErrorPage error={NOT_FOUND} />;
  return (
    <ReportFrame
      title={TITLE}
      tooltip="Send one-time or recurring email reports about chats, tickets, and teammates in CSV format. Maximum date range: 6 months for tickets and 2 years for chats."
      width="form-lg"
      scrolledOffset={0}
    >
      {/* Whoever can't open the recurring reports couldn't stop one either. */}
      <SendExportForm types={types} canSchedule={has(Permission.AccessReportExports)} />
    </ReportFrame>
  );
}
