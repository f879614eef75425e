/*
 * Shows scheduled exports in a table, with a menu on each row to edit or delete. The table keeps
 * no selection: the menu hands the row's schedule to the caller, which opens the dialogs. The next
 * date isn't part of the data but is worked out from the period and today's date, and emails get
 * their names from the directory that wraps each recipients cell.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { AvatarStack } from "@/design-system/avatar-stack/AvatarStack";
import { Button } from "@/design-system/button/Button";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { isTicketExport, type ScheduledExport } from "@/services/reports/exports/exports.types";
import { useReportDirectory } from "../directories/report-directory";
import { useReportTimezone } from "../filters/report-preferences";
import { formatReportDate, ReportDateFormat } from "../report-dates";
import styles from "./Exports.module.css";
import { ExportDirectory } from "./export-fields";
import { EXPORT_PERIOD_LABELS, EXPORT_TYPE_LABELS, getFileFormatLabel, getNextReportDate } from "./export-options";

/**
 * Has to be rendered inside ExportDirectory, since the teammates come from context. The context's
 * default is an empty object, with which each email would stand for itself.
 */
function Recipients({ emails }: { emails: string[] }) {
  const { teammates } = useReportDirectory();
  const people = emails.map((email) => {
    const teammate = teammates?.find((one) => one.email.toLowerCase() === email.toLowerCase());
    const { name = email, avatar } = teammate ?? {};
    return { type: avatar ? ("image" as const) : ("text" as const), src: avatar, text: name, alt: name };
  });
  return (
    <div className={styles.recipients}>
      <AvatarStack avatars={people} maxVisible={4} size="2xs" />
      <Text as="div" className={styles.recipients__emails}>
        <OverflowTooltipText text={emails.join(", ")} />
      </Text>
    </div>
  );
}

/** A text that may take two lines, and one as soon as there is room. */
const wrapping = { fullWidth: true, cellClassName: styles.wrapping };

interface SchedulesTableProps {
  schedules: ScheduledExport[];
  onEdit: (schedule: ScheduledExport) => void;
  onDelete: (schedule: ScheduledExport) => void;
}

export function SchedulesTable({ schedules, onEdit, onDelete }: SchedulesTableProps) {
  const [timezone] = useReportTimezone();
  // The day is taken in the report timezone, because around midnight it can differ from the day on
  // the user's device, and the next report date would shift with it.
  const { date: today } = useCurrentDate(timezone);
  const canExportTickets = usePermission(Permission.ExportTicketingReports);
  const columns: TableColumn<ScheduledExport>[] = [
    {
      key: "type",
      header: "Content",
      size: 108,
      renderCell: ({ type }) => <Text bold>{EXPORT_TYPE_LABELS[type]}</Text>,
    },
    {
      key: "period",
      header: "Repeats",
      size: 112,
      ...wrapping,
      renderCell: ({ period }) => EXPORT_PERIOD_LABELS[period],
    },
    {
      key: "nextReport",
      header: "Next report",
      size: 112,
      // Seen from a Wednesday, day 3 of the week, a weekly report is next sent in 8 - 3 = 5 days,
      // on Monday.
      renderCell: ({ period }) => formatReportDate(getNextReportDate(period, today), ReportDateFormat.DayMonthYear),
    },
    {
      key: "recipients",
      header: "Recipients",
      size: 140,
      fullWidth: true,
      // The directory is chosen per row, since one table mixes ticket exports with chat exports
      // and their recipients may come from different teammate lists.
      renderCell: ({ type, email }) => (
        <ExportDirectory type={type}>
          <Recipients emails={email} />
        </ExportDirectory>
      ),
    },
    { key: "fileFormat", header: "File format", size: 122, ...wrapping, renderCell: getFileFormatLabel },
    {
      ...ROW_MENU_COLUMN,
      size: 68,
      renderCell: (schedule) => {
        // Without the permission to export tickets, a ticket schedule can't be edited. Deleting
        // isn't tied to this flag and stays enabled.
        const isReadOnly = isTicketExport(schedule.type) && !canExportTickets;
        return (
          <div className={styles.actions}>
            <ActionMenu
              portal
              placement="bottom-end"
              triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="More actions" />}
              options={[
                {
                  key: "edit",
                  element: "Edit",
                  disabled: isReadOnly,
                  tooltipContent: isReadOnly && "You need access to tickets to edit this report",
                  onClick: () => onEdit(schedule),
                },
                { key: "delete", element: "Delete", kind: "warning", onClick: () => onDelete(schedule) },
              ]}
            />
          </div>
        );
      },
    },
  ];
  // Type and period identify a row, which holds as long as no two schedules share the pair. The
  // duplicate checks in the forms keep to the same rule.
  return <Table size="large" data={schedules} columns={columns} getRowId={({ type, period }) => `${type}-${period}`} />;
}
