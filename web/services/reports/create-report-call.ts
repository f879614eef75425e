import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import type { RequestKind } from "@/foundation/http/retry-policy";
import { createServiceClient } from "../auth/create-service-client";
import { ReportsApiError } from "./reports-api.error";

const reportsClient = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.quintaro, prefix: "v3.7/reports", ErrorClass: ReportsApiError }),
);

/** Returns the call for one path ("<area>/<name>") of the reports service. The client is created on first use. */
export const createReportCall =
  <Request, Result>(path: string, kind: RequestKind = "read") =>
  (json: Request) =>
    reportsClient().post<Result>(path, { json, kind });
