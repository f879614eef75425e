/*
 * Keeps the scheduled exports, sends single ones and lets the control API read what was sent. The
 * zod schemas check the form of a request; creating, updating and sending then go through
 * checkOrder for rights and recipients before any state changes. Schedules are kept in
 * workspace.scheduledExports, where type and period together identify one. Sending puts the
 * finished CSV text into workspace.sentExports instead of mailing it.
 */
import { Temporal } from "temporal-polyfill";
import { z } from "zod";
import { escapeCsvCell } from "@/foundation/files/csv";
import {
  EXPORT_PERIODS,
  EXPORT_TYPES,
  type ExportType,
  getMaxExportMonths,
  isSameSchedule,
  isTicketExport,
  type ScheduledExport,
  type ScheduledExportList,
} from "@/services/reports/exports/exports.types";
import { wire } from "../../../core/endpoint";
import { forbidden, found, invalid, ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { controlApi } from "../../../services/control";
import { isHelpDeskAdmin } from "../../../services/fernholt";
import { isChatAdmin, quintaroAccountApi, report, requireChatAdmin } from "../../../services/quintaro";
import { timeRange, timezone } from "../report-query";
import { EXPORT_TABLES } from "./export-tables";
import type { SentExport } from "./exports.state";
import { isTeammate } from "./recipients";

const [type, period] = [z.enum(EXPORT_TYPES), z.enum(EXPORT_PERIODS)];

/**
 * Any strings pass as recipients here, because whether they belong to teammates depends on the
 * workspace and is left to checkOrder. At least one is required.
 */
const order = z.object({
  type,
  email: z.array(z.string()).min(1),
  format: z.literal("csv"),
  encoding: z.enum(["utf-8", "utf-16le"]),
  delimiter: z.enum([",", ";", "\t"]),
});
const schedule = order.extend({ period });

/** An export needs an admin of the product that it is about, and goes to teammates only. */
function checkOrder(workspace: Workspace, accountId: string, order: { type: ExportType; email: string[] }): void {
  // Both products know the caller by the same account id, kept as ID in the help desk and as
  // account_id among the chat agents.
  const helpDeskAgents = workspace.helpDesk.records.agents;
  const isAdmin = isTicketExport(order.type)
    ? helpDeskAgents.some((agent) => agent.ID === accountId && isHelpDeskAdmin(agent))
    : workspace.agents.some((agent) => agent.account_id === accountId && isChatAdmin(agent));
  // Rights come before recipients, so a caller without them gets this answer whatever addresses
  // were sent.
  if (!isAdmin) throw forbidden("Only admins may do this");
  const stranger = order.email.find((email) => !isTeammate(workspace, email));
  if (stranger) throw invalid(`${stranger} is not a teammate`);
}

function requireFreePair(others: ScheduledExport[], wanted: ScheduledExport): void {
  if (!others.some((other) => isSameSchedule(other, wanted))) return;
  throw new ServiceError("validation", "This report is already scheduled", { status: 422, data: { field: "period" } });
}

export const endpoints = [
  report("exports/list_scheduled_exports", {
    authorize: requireChatAdmin,
    body: z.object({}),
    response: wire<ScheduledExportList>(),
    handle: ({ workspace }) => ({ schedules: workspace.scheduledExports }),
  }),

  report("exports/create_scheduled_export", {
    authorize: requireChatAdmin,
    body: schedule,
    response: wire<ScheduledExport>(),
    handle({ workspace, agent, body }) {
      checkOrder(workspace, agent.account_id, body);
      requireFreePair(workspace.scheduledExports, body);
      workspace.scheduledExports.push(body);
      return body;
    },
  }),

  report("exports/update_scheduled_export", {
    authorize: requireChatAdmin,
    body: schedule.extend({ type_current: type, period_current: period }),
    response: wire<ScheduledExport>(),
    // The two current fields say which schedule is meant and are split off, so that they are never
    // stored. Moving the daily ratings to weekly sends period_current "daily" and period "weekly".
    handle({ workspace, agent, body: { type_current, period_current, ...changed } }) {
      const schedules = workspace.scheduledExports;
      const key = { type: type_current, period: period_current };
      const stored = found(
        schedules.find((one) => isSameSchedule(one, key)),
        "Schedule",
      );
      checkOrder(workspace, agent.account_id, changed);
      // The stored schedule is left out of the comparison. Otherwise a change of the recipients
      // alone, with type and period kept, would clash with itself.
      requireFreePair(
        schedules.filter((one) => one !== stored),
        changed,
      );
      // Changes the stored object in place, which keeps its position in the list. Both checks must
      // come first, so that a refused request leaves the schedule as it was.
      return Object.assign(stored, changed);
    },
  }),

  report("exports/delete_scheduled_export", {
    authorize: requireChatAdmin,
    body: z.object({ type, period }),
    handle({ workspace, body }) {
      // A pair that matches nothing leaves the schedules as they were and is no error.
      workspace.scheduledExports = workspace.scheduledExports.filter((one) => !isSameSchedule(one, body));
    },
  }),

  // A help-desk admin may export tickets without any access to chats.
  quintaroAccountApi.post("/v3.7/reports/exports/send_export", {
    body: order.extend({ ...timeRange.shape, timezone }),
    handle({ workspace, account, body }) {
      checkOrder(workspace, account.account_id, body);
      // The day of an instant depends on the time zone: 2026-01-01T00:00:00Z is 1 January in UTC
      // but still 31 December in New York.
      const toDay = (time: string) => Temporal.Instant.from(time).toZonedDateTimeISO(body.timezone).toPlainDate();
      const [first, last, months] = [toDay(body.from), toDay(body.to), getMaxExportMonths(body.type)];
      // Whole days are compared, so a range within one day has the sign 0 and passes.
      if (first.until(last).sign < 0) throw invalid("The range ends before it begins");
      // The day exactly that many months later is still accepted. With a limit of 3 months, a
      // range from 15 January may end on 15 April but not on 16 April.
      if (first.add({ months }).until(last).sign > 0) throw invalid(`The range is longer than ${months} months`);
      // The ?? replaces only null and undefined, so a count of 0 is written as 0 and not as an
      // empty cell.
      const lines = EXPORT_TABLES[body.type](workspace, { from: body.from, to: body.to }).map((cells) =>
        cells.map((cell) => escapeCsvCell(String(cell ?? ""))).join(body.delimiter),
      );
      // The dates print in ISO form, as in chats_2026-01-01_2026-12-31.csv. The content stays a
      // string, with the encoding merely noted beside it.
      workspace.sentExports.push({
        to: body.email,
        filename: `${body.type}_${first}_${last}.csv`,
        encoding: body.encoding,
        content: lines.join("\r\n"),
      });
    },
  }),

  controlApi.get("/exports", { response: wire<SentExport[]>(), handle: ({ workspace }) => workspace.sentExports }),
];
