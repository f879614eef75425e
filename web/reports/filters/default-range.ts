import type { DateRange } from "@/foundation/format/date-range";
import { getReportPath, ReportName } from "../report-names";
import { getLastDays } from "./date-ranges";

/** The reports that open with another number of days than the others. */
const OWN_DAYS = new Map([
  [getReportPath(ReportName.SalesConversion), 30],
  [getReportPath(ReportName.TeammateActivity), 1],
]);

/** The range with which the report at a path opens. */
export const getDefaultRange = (path: string, today: Temporal.PlainDate): DateRange =>
  getLastDays(OWN_DAYS.get(path) ?? 7, today);
