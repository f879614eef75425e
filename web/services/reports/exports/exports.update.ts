/*
 * Sends one-time exports, and creates, updates and deletes scheduled ones while keeping the cached
 * list in step. The service comes first: the outcome is written to the cache only once the call
 * has succeeded. A schedule has no id besides its type and period, so an update must name the old
 * pair even when it sets a new one.
 */
import { isEqual, isPlainObject } from "es-toolkit";
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import type { Attempt } from "@/foundation/http/create-once";
import { orFind } from "@/foundation/http/or-find";
import { createListedOnce } from "@/foundation/query/create-listed-once";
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

const send = createReportCall<SendExportRequest, object>("exports/send_export", "action");
const create = createReportCall<ScheduledExport, ScheduledExport>("exports/create_scheduled_export", "action");
/** Not a `change`: the first one may have given the schedule another key. */
const update = createReportCall<ScheduledExportUpdate, ScheduledExport>("exports/update_scheduled_export", "action");
const remove = createReportCall<ScheduleKey, object>("exports/delete_scheduled_export", "change");

/** Puts a schedule in the place of the one with the given key, or else at the end. */
function cacheSchedule(saved: ScheduledExport, replaced: ScheduleKey): void {
  // Matches the old key and the new one, so that no second entry with the saved key remains.
  const isOutdated = (schedule: ScheduleKey) => isSameSchedule(schedule, replaced) || isSameSchedule(schedule, saved);
  scheduledExportsQuery.update(undefined, ({ schedules }) => {
    // Nothing before the first match is filtered out, so its index also fits `others`. With A, B,
    // C, D, where B is replaced by a schedule with the key of D, the index is 1, `others` is A, C
    // and the result is A, saved, C.
    const index = schedules.findIndex(isOutdated);
    const others = schedules.filter((schedule) => !isOutdated(schedule));
    return { schedules: others.toSpliced(index < 0 ? others.length : index, 0, saved) };
  });
}

export const sendExport = (request: SendExportRequest) => unwrap(send(request));

const fetchSchedules = async () => (await scheduledExportsQuery.fetch()).schedules;

const createOnce = createListedOnce(
  { fetchAll: fetchSchedules, getId: ({ type, period }) => `${type} ${period}` },
  {
    create: (schedule: ScheduledExport) => unwrap(create(schedule)),
    isRequested: isSameSchedule,
    // The first argument only supplies the current key; all the content comes from the requested
    // schedule.
    update: ({ type, period }, schedule) => unwrap(update({ ...schedule, type_current: type, period_current: period })),
  },
);

export async function createScheduledExport(schedule: ScheduledExport, attempt: Attempt): Promise<void> {
  cacheSchedule(await createOnce(schedule, attempt), schedule);
}

export async function updateScheduledExport(stored: ScheduledExport, changes: Partial<ScheduledExport>): Promise<void> {
  // Starts from the listed schedule, so that fields which `changes` doesn't touch keep their
  // latest values. One that is no longer listed under this key falls back to `stored`.
  const current = (await fetchSchedules()).find((schedule) => isSameSchedule(schedule, stored)) ?? stored;
  const edited = { ...current, ...rebaseFields<Partial<ScheduledExport>>(stored, changes, current) };
  const payload = { ...edited, type_current: stored.type, period_current: stored.period };
  // Compares every field, not just the key: a schedule with the same type and period but other
  // recipients is no proof that this update went through.
  const findUpdated = async () => (await fetchSchedules()).find((schedule) => isEqual(schedule, edited));
  cacheSchedule(await unwrap(update(payload)).catch(orFind(findUpdated)), stored);
}

export async function deleteScheduledExport({ type, period }: ScheduleKey): Promise<void> {
  // Only the key is sent, even if the caller passes a whole schedule.
  await unwrapDeletion(remove({ type, period }));
  scheduledExportsQuery.update(undefined, ({ schedules }) => ({
    schedules: schedules.filter((schedule) => !isSameSchedule(schedule, { type, period })),
  }));
}

/** Whether the service refused a schedule because another one has its type and period. */
export const isDuplicateScheduleError = (error: unknown): boolean =>
  error instanceof ReportsApiError && isPlainObject(error.errorData) && error.errorData.field === "period";
