/*
 * Route that lists the recurring reports and leads to creating, editing and deleting them. A
 * permission check stands before the page, and whoever fails it is redirected to the overview
 * report. The page loads the list and passes it to Schedules, which renders the table and
 * remembers the schedule whose dialog is open. Creating one happens on the send page, which the
 * links here open with recurring delivery preselected.
 */
import { useState } from "react";
import { RouteButton } from "@/design-system/button/RouteButton";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Add } from "@/icons/lib/Add";
import { Repeat } from "@/icons/lib/Repeat";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { scheduledExportsQuery } from "@/services/reports/exports/exports.list";
import type { ScheduledExport } from "@/services/reports/exports/exports.types";
import { deleteScheduledExport } from "@/services/reports/exports/exports.update";
import { trackEmptyStateAction } from "../cards/empty/ReportEmptyState";
import { getReportHandle } from "../frame/create-report-route";
import { ReportErrorBoundary } from "../frame/ReportErrorBoundary";
import { ReportFrame } from "../frame/ReportFrame";
import { getReportPath, ReportName } from "../report-names";
import { EditScheduleModal } from "./EditScheduleModal";
import { SEND_EXPORT_PATH } from "./export-paths";
import { SchedulesTable } from "./SchedulesTable";

const TITLE = "Recurring reports";
const NEW_LABEL = "New recurring report";
/**
 * The bare parameter is enough, since the form only asks whether "scheduled" is present.
 */
const NEW_SCHEDULE_PATH = `${SEND_EXPORT_PATH}?scheduled`;

/**
 * Leads to the same form as the button in the header, but is tracked as an empty-state action.
 */
function NoSchedules() {
  return (
    <EmptyState
      title="Schedule your first report"
      description={
        <>
          Get reports emailed to selected teammates <br />
          on a regular basis.
        </>
      }
      icon={<Icon source={Repeat} />}
      actions={
        <RouteButton
          to={NEW_SCHEDULE_PATH}
          onClick={() => trackEmptyStateAction(ReportName.ScheduledExports, "schedule_recurring_report")}
        >
          Schedule recurring report
        </RouteButton>
      }
    />
  );
}

function Schedules({ schedules }: { schedules: ScheduledExport[] }) {
  // Holds the schedule itself, and undefined means that no dialog is open. The dialog keeps the
  // object it was opened with, even if a refetch brings a new list or one without that schedule.
  const [edited, setEdited] = useState<ScheduledExport>();
  const [deleted, setDeleted] = useState<ScheduledExport>();
  // An empty list still renders the table, with the empty state below it. Each dialog is mounted
  // only while its schedule is set, so the edit form starts afresh from the saved values whenever
  // it opens.
  return (
    <>
      <SchedulesTable schedules={schedules} onEdit={setEdited} onDelete={setDeleted} />
      {schedules.length === 0 && <NoSchedules />}
      {edited && <EditScheduleModal schedule={edited} schedules={schedules} onClose={() => setEdited(undefined)} />}
      {deleted && (
        <ConfirmModal
          title="Delete recurring report"
          kind="destructive"
          confirmLabel="Delete"
          closeOnOverlayPress={false}
          successMessage="Report deleted."
          errorMessage="Couldn't delete report."
          retryLabel="Retry"
          onConfirm={() => deleteScheduledExport(deleted)}
          onClose={() => setDeleted(undefined)}
        >
          The report will no longer be sent to selected teammates.
        </ConfirmModal>
      )}
    </>
  );
}

function ScheduledExportsPage() {
  // A failed refetch keeps the list, and with it a dialog that is open.
  const { data } = scheduledExportsQuery.useQuery(undefined, {
    // Only a failure with nothing loaded is thrown, and it ends up in the route's ErrorBoundary.
    // Without the throw, the page would go on showing the skeleton, which stands for missing data.
    throwOnError: (_, query) => !query.state.data,
  });
  // A narrow screen leaves just the icon in the header button. Its aria-label still names it for
  // screen readers.
  const isNarrow = useMediaQuery("(width <= 600px)");
  const trackNew = () =>
    track().buttonClicked({ action: "new_recurring_report_clicked", placement: "scheduled_exports_header" });
  // The count joins the title once the list is there, as in "Recurring reports (3)". Until then,
  // the plain title avoids claiming that there are none.
  return (
    <ReportFrame
      title={data ? `${TITLE} (${data.schedules.length})` : TITLE}
      width="wide"
      scrolledOffset={0}
      rightNode={
        <RouteButton
          to={NEW_SCHEDULE_PATH}
          kind="primary"
          size="sm"
          icon={Add}
          aria-label={NEW_LABEL}
          onClick={trackNew}
        >
          {isNarrow ? undefined : NEW_LABEL}
        </RouteButton>
      }
    >
      {data ? <Schedules schedules={data.schedules} /> : <TableSkeleton size="large" rows={2} columns={5} />}
    </ReportFrame>
  );
}

export const handle = getReportHandle(TITLE, "Manage the reports that are emailed on a regular basis.");

/**
 * Takes the place of the page when rendering throws, which includes a first load of the list that
 * failed.
 */
export function ErrorBoundary() {
  return <ReportErrorBoundary name={ReportName.ScheduledExports} title={TITLE} kind="generic" />;
}

/**
 * The page is a component of its own so that its query starts only when RestrictAccess renders it,
 * not while access is still being decided here.
 */
export default function ScheduledExports() {
  return (
    <RestrictAccess
      featurePermission={Permission.AccessReportExports}
      featureDeniedFallback={<Redirect to={getReportPath(ReportName.Overview)} />}
    >
      <ScheduledExportsPage />
    </RestrictAccess>
  );
}
