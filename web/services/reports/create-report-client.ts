import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { ReportsApiError } from "./reports-api.error";

const createClient = (report: string) =>
  createServiceClient({
    baseURL: getConfig().api.quintaro,
    prefix: `v3.7/reports/${report}`,
    ErrorClass: ReportsApiError,
  });

/** The client of one report, named by its area and its own name. */
export function createReportClient<Request, Result>(report: string) {
  const client = createClient(report);
  return { get: (json: Request) => client.post<Result>("", { json }) };
}
