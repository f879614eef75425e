/*
 * Loads the scheduled exports into a single cache entry, as neither the key nor the request has a
 * parameter; creating, updating and deleting a schedule write their outcome into this same entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createReportCall } from "../create-report-call";
import { REPORTS_API } from "../reports-api.constants";
import type { ScheduledExportList } from "./exports.types";

const listScheduledExports = createReportCall<object, ScheduledExportList>("exports/list_scheduled_exports");

export const scheduledExportsQuery = createEntityQuery<ScheduledExportList, void>({
  getKey: () => [REPORTS_API, "listScheduledExports"],
  fetch: () => unwrap(listScheduledExports({})),
  freshness: "minute",
});
