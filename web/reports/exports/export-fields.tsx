/*
 * Holds what the forms for sending and editing an export share: the schema, the picker settings,
 * the duplicate message and the recipients field. ExportDirectory picks a teammate list by export
 * type and ticket access. The recipients field wraps its picker in it, and the schedules table
 * wraps its cells, so both look people up in the same list.
 */
import type { ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import { z } from "zod";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import {
  EXPORT_PERIODS,
  EXPORT_TYPES,
  type ExportType,
  isTicketExport,
} from "@/services/reports/exports/exports.types";
import { isDuplicateScheduleError } from "@/services/reports/exports/exports.update";
import { FernholtTeammateDirectory, QuintaroTeammateDirectory } from "../directories/ReportDirectories";
import { TeammatePicker } from "../directories/TeammatePicker";
import { EXPORT_PERIOD_LABELS, EXPORT_TYPE_LABELS, FILE_FORMATS } from "./export-options";

/**
 * Used by the check against the loaded schedules and for the server's refusal, so both read the
 * same.
 */
export const DUPLICATE_SCHEDULE = "A recurring report with this content and period already exists.";

/**
 * The file format is a plain string rather than an enum, so that a saved schedule whose file
 * matches no option can still be submitted.
 */
export const scheduleSchema = z.object({
  type: z.enum(EXPORT_TYPES),
  period: z.enum(EXPORT_PERIODS),
  fileFormat: z.string(),
  email: z.array(z.string()).min(1, "Field can't be empty"),
});

/** Another window may have taken the pair since the list was loaded. */
export const getScheduleFieldErrors = (error: unknown) =>
  isDuplicateScheduleError(error) ? { period: DUPLICATE_SCHEDULE } : undefined;

const CHOICE = { searchMode: "never", hideClearButton: true, isRequired: true, listFullWidth: true } as const;

/**
 * A function, unlike the other two pickers, because the types on offer depend on the user or on
 * the edited schedule.
 */
export const getContentPicker = (types: readonly ExportType[]) => ({
  ...CHOICE,
  labelText: "Content",
  options: types.map((key) => ({ key, name: EXPORT_TYPE_LABELS[key] })),
});

export const PERIOD_PICKER = {
  ...CHOICE,
  labelText: "Repeats",
  options: EXPORT_PERIODS.map((key) => ({ key, name: EXPORT_PERIOD_LABELS[key] })),
};

export const FILE_FORMAT_PICKER = {
  ...CHOICE,
  labelText: "File format",
  options: FILE_FORMATS.map(({ key, name }) => ({ key, name })),
};

/** Provides the teammates of the product that an export is about, as far as the user has access to it. */
export function ExportDirectory({ type, children }: { type: ExportType; children: ReactNode }) {
  const hasTickets = usePermission(Permission.TicketingModuleAccess);
  // A ticket export falls back to the live-chat teammates for someone without ticket access, as
  // useFernholtTeammates would return nobody.
  const Directory = isTicketExport(type) && hasTickets ? FernholtTeammateDirectory : QuintaroTeammateDirectory;
  // Changing between the two directories remounts the children, since React sees another component
  // type. Chosen recipients survive because the form holds them.
  return <Directory>{children}</Directory>;
}

export function RecipientsField<Values extends FieldValues>({
  type,
  ...binding
}: Binding<Values, string[]> & { type: ExportType }) {
  const { value, onChange, validation } = useBoundField<Values, string[]>(binding);
  return (
    <ExportDirectory type={type}>
      <TeammatePicker useEmails labelText="Recipients" {...{ value, onChange }} {...validation} />
    </ExportDirectory>
  );
}
