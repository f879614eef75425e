import { isPlainObject } from "es-toolkit";
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createReportCall } from "../create-report-call";
import { ReportsApiError } from "../reports-api.error";
import { scheduledExportsQuery } from "./exports.list";
import {
  isSameSchedule,
  type ScheduledExport,
  type ScheduledExportUpdate,
  type ScheduleKey,
  type SendExportRequest,
} from "./exports.types";

const WRITE = { isRead: false };

const send = createReportCall<SendExportRequest, object>("exports/send_export", WRITE);
const create = createReportCall<ScheduledExport, ScheduledExport>("exports/create_scheduled_export", WRITE);
const update = createReportCall<ScheduledExportUpdate, ScheduledExport>("exports/update_scheduled_export", WRITE);
const remove = createReportCall<ScheduleKey, object>("exports/delete_scheduled_export", WRITE);

/** Puts a schedule in the place of the one with the given key, or else at the end. */
function cacheSchedule(saved: ScheduledExport, replaced: ScheduleKey): void {
  const isOutdated = (schedule: ScheduleKey) => isSameSchedule(schedule, replaced) || isSameSchedule(schedule, saved);
  scheduledExportsQuery.update(undefined, ({ schedules }) => {
    const index = schedules.findIndex(isOutdated);
    const others = schedules.filter((schedule) => !isOutdated(schedule));
    return { schedules: others.toSpliced(index < 0 ? others.length : index, 0, saved) };
  });
}

export const sendExport = (request: SendExportRequest) => unwrap(send(request));

export async function createScheduledExport(schedule: ScheduledExport): Promise<void> {
  cacheSchedule(await unwrap(create(schedule)), schedule);
}

export async function updateScheduledExport(stored: ScheduledExport, changes: Partial<ScheduledExport>): Promise<void> {
  const { schedules } = await scheduledExportsQuery.fetch();
  const current = schedules.find((schedule) => isSameSchedule(schedule, stored)) ?? stored;
  const edited = rebaseEdits(stored, { ...stored, ...changes }, current);
  const payload = { ...edited, type_current: stored.type, period_current: stored.period };
  cacheSchedule(await unwrap(update(payload)), stored);
}

export async function deleteScheduledExport({ type, period }: ScheduleKey): Promise<void> {
  await unwrapDeletion(remove({ type, period }));
  scheduledExportsQuery.update(undefined, ({ schedules }) => ({
    schedules: schedules.filter((schedule) => !isSameSchedule(schedule, { type, period })),
  }));
}

/** Whether the service refused a schedule because another one has its type and period. */
export const isDuplicateScheduleError = (error: unknown): boolean =>
  error instanceof ReportsApiError && isPlainObject(error.errorData) && error.errorData.field === "period";
