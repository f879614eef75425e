import { getConfig } from "@/foundation/config/config.instance";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { ReportsApiError } from "./reports-api.error";

const createClient = (report: string) =>
  createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix: `v3.7/reports/${report}`,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: ReportsApiError,
  });

/** The client of one report, named by its area and its own name. */
export function createReportClient<Request, Result>(report: string) {
  const client = createClient(report);
  return { get: (json: Request) => client.post<Result>("", { json }) };
}
