/*
 * Edits one scheduled export in a modal form that starts from its saved values. The schema refuses
 * values that match another loaded schedule, and submitting swaps the file format key for the
 * format fields it stands for before the update is requested. A duplicate that only the server
 * knows of ends up under the same period field, through getScheduleFieldErrors.
 */
import { PickerField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import {
  EXPORT_TYPES,
  isSameSchedule,
  isTicketExport,
  type ScheduledExport,
} from "@/services/reports/exports/exports.types";
import { updateScheduledExport } from "@/services/reports/exports/exports.update";
import styles from "./Exports.module.css";
import {
  DUPLICATE_SCHEDULE,
  FILE_FORMAT_PICKER,
  getContentPicker,
  getScheduleFieldErrors,
  PERIOD_PICKER,
  RecipientsField,
  scheduleSchema,
} from "./export-fields";
import { findFileFormat, getFileFormatKey } from "./export-options";

interface EditScheduleModalProps {
  schedule: ScheduledExport;
  schedules: ScheduledExport[];
  onClose: () => void;
}

export function EditScheduleModal({ schedule, schedules, onClose }: EditScheduleModalProps) {
  const { type, period, email } = schedule;
  // The schedule itself is left out. Otherwise saving just a new recipient would be refused as a
  // duplicate of itself.
  const others = schedules.filter((other) => !isSameSchedule(other, schedule));
  // A file that no option describes starts with a key that findFileFormat can't find either.
  // Unless the user picks a format, the submitted values then carry no format fields.
  const form = useSchemaForm({
    mode: "onSubmit",
    saved: { type, period, email, fileFormat: getFileFormatKey(schedule) },
    schema: scheduleSchema.refine((values) => !others.some((other) => isSameSchedule(other, values)), {
      path: ["period"],
      message: DUPLICATE_SCHEDULE,
    }),
  });
  const { control } = form;
  // A ticket type is offered only when the schedule already has it, so a chat schedule can't
  // become a ticket one here.
  const types = EXPORT_TYPES.filter((option) => option === type || !isTicketExport(option));
  return (
    <FormModal
      {...{ form, onClose }}
      title="Edit scheduled report"
      className={styles.dialog}
      closeOnOverlayPress={false}
      submitLabel="Save changes"
      successMessage="Report updated."
      errorMessage={getUnsavedMessage("report", "Encountered unexpected issue when updating report.")}
      retryLabel="Try again"
      getFieldErrors={getScheduleFieldErrors}
      onSubmit={({ fileFormat, ...values }) =>
        updateScheduledExport(schedule, { ...values, ...findFileFormat(fileFormat) })
      }
    >
      <PickerField control={control} name="type" deps={["period"]} {...getContentPicker(types)} />
      <PickerField control={control} name="period" {...PERIOD_PICKER} />
      <PickerField control={control} name="fileFormat" {...FILE_FORMAT_PICKER} />
      <RecipientsField control={control} name="email" type={type} />
    </FormModal>
  );
}
