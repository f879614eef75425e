/*
 * Sends an export once or schedules a recurring one, depending on the delivery value. One form
 * holds the fields of both: the range counts for a one-time report and the period for a recurring
 * one. On submit, the format key becomes format fields, and the order goes to sendExport or
 * createScheduledExport. Success leads to the list of schedules only for a recurring report.
 */
import { useRef, useState } from "react";
import { useNavigate, useSearchParams } from "react-router";
import { z } from "zod";
import { Button } from "@/design-system/button/Button";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { PickerField, RadioGroupField, useBoundField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { getErrorMessage, getUnsentMessage } from "@/foundation/http/api-error";
import { EXPORT_TYPES, type ExportType, getMaxExportMonths } from "@/services/reports/exports/exports.types";
import { createScheduledExport, sendExport } from "@/services/reports/exports/exports.update";
import { ReportDateRangeField } from "../filters/bar/ReportDateRangeField";
import { getLastDays, isBefore } from "../filters/date-ranges";
import { useReportTimezone } from "../filters/report-preferences";
import { toRangeFilters } from "../query/report-range";
import styles from "./Exports.module.css";
import {
  FILE_FORMAT_PICKER,
  getContentPicker,
  getScheduleFieldErrors,
  PERIOD_PICKER,
  RecipientsField,
  scheduleSchema,
} from "./export-fields";
import { FILE_FORMATS, findFileFormat } from "./export-options";
import { SCHEDULED_EXPORTS_PATH } from "./export-paths";

/**
 * The first format serves twice: as the initial choice and as the fallback for a key that matches
 * no option.
 */
const [DEFAULT_FORMAT] = FILE_FORMATS;

const DELIVERIES = [
  { value: "once", label: "One-time report", description: "Sent right away, for the days that you choose." },
  { value: "recurring", label: "Recurring report", description: "Sent regularly, for the past day, week or month." },
];

/** The form holds ISO dates, since it clones its values. */
const days = z.object({ from: z.string(), to: z.string() });
type Days = z.output<typeof days>;

/**
 * Date arithmetic and the range field need Temporal dates, so the stored strings are parsed here.
 * Whatever goes back into the form has to pass through toDays first.
 */
const toRange = ({ from, to }: Days) => ({ from: Temporal.PlainDate.from(from), to: Temporal.PlainDate.from(to) });
const toDays = ({ from, to }: ReturnType<typeof toRange>): Days => ({ from: from.toString(), to: to.toString() });

/**
 * The limit depends on the type as well as the range, which is why the type picker names "range"
 * in its deps.
 */
const schema = scheduleSchema.extend({ delivery: z.string(), range: days }).superRefine((values, context) => {
  const { from, to } = toRange(values.range);
  const months = getMaxExportMonths(values.type);
  // The last allowed day is the start plus the limit. With 6 months from 2025-01-15, an end on
  // 2025-07-15 passes and 2025-07-16 is refused. A recurring report ignores the range, so a hidden
  // range that is too long can't block it.
  if (values.delivery === "recurring" || !isBefore(from.add({ months }), to)) return;
  // Whole years are written as years: 24 months become "2 years", while 6 stay "6 months".
  const limit = months % 12 === 0 ? `${months / 12} years` : `${months} months`;
  context.addIssue({ code: "custom", path: ["range"], message: `Choose a range of at most ${limit}.` });
});
type Values = z.input<typeof schema>;

interface SendExportFormProps {
  /** What the user may export. */
  types: ExportType[];
  /**
   * When false, the delivery choice is hidden and the form starts with "once", so nothing can be
   * scheduled from it.
   */
  canSchedule: boolean;
}

export function SendExportForm({ types, canSchedule }: SendExportFormProps) {
  const [params] = useSearchParams();
  const navigate = useNavigate();
  const [timezone] = useReportTimezone();
  // The initializer runs once, so later renders keep the same saved values even if the day changes
  // meanwhile. The "scheduled" parameter counts by its presence, without a value, and only for
  // someone who may schedule.
  const [saved] = useState(
    (): Values => ({
      type: types[0] ?? EXPORT_TYPES[0],
      delivery: canSchedule && params.has("scheduled") ? "recurring" : "once",
      period: "weekly",
      range: toDays(getLastDays(30, Temporal.Now.plainDateISO(timezone))),
      fileFormat: DEFAULT_FORMAT.key,
      email: [],
    }),
  );
  const form = useSchemaForm({ schema, saved, mode: "onSubmit" });
  // Kept in a ref so that repeated submits from this form pass the same object to
  // createScheduledExport.
  const attempt = useRef<unknown>(undefined);
  const { control } = form;
  // Bound by hand, because the range field works with Temporal dates while the form holds strings.
  const range = useBoundField<Values, Days>({ control, name: "range" });
  // Watching makes the form render again on a change: the type decides whose teammates can be
  // picked, and the delivery swaps the range for the period.
  const [type, delivery] = form.watch(["type", "delivery"]);
  const isRecurring = delivery === "recurring";

  async function submit() {
    const isDone = await form.submit({
      onSubmit({ type, email, period, range, fileFormat }) {
        const order = { type, email, ...(findFileFormat(fileFormat) ?? DEFAULT_FORMAT.file) };
        // The timezone is used to turn the chosen days into range filters and is also sent by
        // itself.
        return isRecurring
          ? createScheduledExport({ ...order, period }, attempt)
          : sendExport({ ...order, ...toRangeFilters(toRange(range), timezone), timezone });
      },
      getFieldErrors: getScheduleFieldErrors,
      successMessage: isRecurring ? "Report scheduled." : "Report sent. It should arrive in a few minutes.",
      errorMessage: (error) =>
        getErrorMessage(
          error,
          isRecurring ? "Couldn't schedule report." : getUnsentMessage("Couldn't send report.")(error),
        ),
    });
    // A failed submit stays on the page with its values. So does a one-time report that was sent.
    if (isDone && isRecurring) await navigate(SCHEDULED_EXPORTS_PATH);
  }

  const button = (
    <Button kind="primary" type="submit" loading={form.isSaving}>
      {isRecurring ? "Schedule report" : "Send report"}
    </Button>
  );
  return (
    <Form noValidate formFooter={button} onSubmit={submit}>
      <div className={styles.fields}>
        {canSchedule && <RadioGroupField control={control} name="delivery" labelText="Delivery" options={DELIVERIES} />}
        <div className={styles.fields__pair}>
          <PickerField control={control} name="type" deps={["range", "period"]} {...getContentPicker(types)} />
          <PickerField control={control} name="fileFormat" {...FILE_FORMAT_PICKER} />
        </div>
        <RecipientsField control={control} name="email" type={type} />
        {isRecurring ? (
          <PickerField control={control} name="period" {...PERIOD_PICKER} />
        ) : (
          <FieldGroup error={range.validation.errorMessage}>
            <ReportDateRangeField range={toRange(range.value)} onChange={(chosen) => range.onChange(toDays(chosen))} />
          </FieldGroup>
        )}
      </div>
    </Form>
  );
}
