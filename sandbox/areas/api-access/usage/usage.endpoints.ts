/*
 * Answers three read-only questions about the API calls recorded in a workspace: usage per day or
 * hour, totals for a range, and whether there is any usage. The report and the summary both take
 * their calls from selectCalls, which applies the time range and the service and source filters.
 * The report then narrows by status, splits the calls into periods and merges those with equal
 * dimensions. Nothing here changes the workspace.
 */
import { groupBy, sumBy } from "es-toolkit";
import { z } from "zod";
import { AccountsScope } from "@/services/accounts/account-roles";
import {
  type ResponseSummary,
  UsageGroup,
  type UsageRecord,
  type UsageReport,
  UsageStatus,
} from "@/services/platform-dashboard/platform-dashboard.types";
import { wire } from "../../../core/endpoint";
import { dateTime } from "../../../core/schemas";
import type { SandboxContext } from "../../../core/service";
import type { Workspace } from "../../../core/workspace";
import { requireScope } from "../../../services/accounts";
import { ruxoApi } from "../../../services/ruxo";
import type { ApiCall } from "./past-calls";

const PATH = "/platform_dashboard";
const authorize = requireScope(AccountsScope.ManageApi);
const MINUTE = 60_000;

const range = z.object({ from: dateTime, to: dateTime });
const reportQuery = range.extend({
  time_distribution: z.enum(["day", "hour"]),
  group_by: z.enum(UsageGroup).optional(),
  response_status: z.enum(UsageStatus).optional(),
});

/**
 * Both ends of the range count. A parameter that is absent gives undefined and so lets everything
 * through, while a repeated one, such as service=a&service=b, keeps the calls that match either
 * value.
 */
function selectCalls({ apiCalls }: Workspace, { from, to }: z.output<typeof range>, c: SandboxContext): ApiCall[] {
  const [start, end] = [Date.parse(from), Date.parse(to)];
  const [services, sources] = [c.req.queries("service"), c.req.queries("source")];
  return apiCalls.filter(
    ({ at, service, source }) =>
      at >= start && at <= end && (services?.includes(service) ?? true) && (sources?.includes(source) ?? true),
  );
}

/** Minutes ahead of UTC. */
function getOffset(time: string): number {
  // "+02:00" gives 120 and "-0530" gives -330. A time that ends in "Z" doesn't match, so it counts
  // as UTC with 0.
  const [, sign, hours, minutes] = time.match(/([+-])(\d\d):?(\d\d)$/) ?? [];
  return sign ? (sign === "-" ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) : 0;
}

const getStatus = ({ isSuccess }: ApiCall) => (isSuccess ? UsageStatus.SUCCESSFUL : UsageStatus.FAILED);

/**
 * Each entry turns a call into the one field it adds to a report row. The row's field can differ
 * from the parameter's name, as with response_status and responseStatus.
 */
const DIMENSIONS: Record<UsageGroup, (call: ApiCall) => Partial<UsageRecord>> = {
  service: ({ service }) => ({ service }),
  action: ({ action }) => ({ action }),
  source: ({ source }) => ({ source }),
  response_status: (call) => ({ responseStatus: getStatus(call) }),
};

export const endpoints = [
  ruxoApi.get(`${PATH}/report`, {
    authorize,
    query: reportQuery,
    response: wire<UsageReport>(),
    handle({ workspace, query, c }) {
      // The schema describes a single group_by, so repeated ones are read from the request itself.
      // Their order sets the order of the fields in a row.
      const groups = (c.req.queries("group_by") ?? []).filter((name): name is UsageGroup => name in DIMENSIONS);
      const offset = getOffset(query.from) * MINUTE;
      // Without groups this gives an empty record, so all calls of a period end up in one row that
      // holds just the usage.
      const toRecord = (call: ApiCall) => Object.assign({}, ...groups.map((group) => DIMENSIONS[group](call)));
      const calls = selectCalls(workspace, query, c).filter(
        (call) => !query.response_status || getStatus(call) === query.response_status,
      );
      // Shifting the time by the offset of "from" makes toISOString print the caller's clock. At
      // +02:00, a call at 23:30 UTC on the 1st falls on the 2nd, or in that day's "T01:00" hour.
      // Periods without calls are left out.
      const byPeriod = groupBy(calls, ({ at }) => {
        const local = new Date(at + offset).toISOString();
        return query.time_distribution === "day" ? local.slice(0, 10) : `${local.slice(0, 13)}:00`;
      });
      // Calls with the same dimensions serialize to the same string, as the fields are added in
      // the same order. The first call of such a group supplies the row's fields, and the counts
      // of all of them add up to its usage.
      return Object.fromEntries(
        Object.entries(byPeriod).map(([period, inPeriod]) => [
          period,
          Object.values(groupBy(inPeriod, (call) => JSON.stringify(toRecord(call)))).flatMap((alike) =>
            alike[0] ? [{ ...toRecord(alike[0]), usage: sumBy(alike, ({ count }) => count) }] : [],
          ),
        ]),
      );
    },
  }),

  ruxoApi.get(`${PATH}/reports/response_summary`, {
    authorize,
    query: range,
    response: wire<ResponseSummary>(),
    handle({ workspace, query, c }) {
      const calls = selectCalls(workspace, query, c);
      // One record can stand for several requests: two records with counts 3 and 4 make 7
      // requests, not 2.
      const count = (counted: ApiCall[]) => sumBy(counted, (call) => call.count);
      return {
        total_requests: count(calls),
        successful_requests: count(calls.filter(({ isSuccess }) => isSuccess)),
      };
    },
  }),

  ruxoApi.get(`${PATH}/reports/has_billable_usage`, {
    authorize,
    response: wire<{ has_billable_usage: boolean }>(),
    handle: ({ workspace }) => ({ has_billable_usage: workspace.apiCalls.length > 0 }),
  }),
];
