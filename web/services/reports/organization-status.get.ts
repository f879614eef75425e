/*
 * Tells whether sales tracking and topics are set up for the organization. Each status has its own
 * call and a fixed cache key, because neither takes a parameter. The hook at the end reduces the
 * sales status to a boolean and asks for it only if the user has the permission.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, type HookOptions } from "@/foundation/query/resource";
import { Permission } from "../permissions/permissions";
import { usePermission } from "../permissions/use-permission";
import { createReportCall } from "./create-report-call";
import { REPORT_FRESHNESS, REPORTS_API } from "./reports-api.constants";

export interface OrganizationStatus {
  configured: boolean;
}

const getSalesStatus = createReportCall<object, OrganizationStatus>("organizations/sales_status");
const getTopicStatus = createReportCall<object, OrganizationStatus>("organizations/topics_status");

/** Whether the organization has a store whose sales are tracked. */
export const salesStatusQuery = createEntityQuery<OrganizationStatus, void>({
  getKey: () => [REPORTS_API, "organization.sales-status"],
  fetch: () => unwrap(getSalesStatus({})),
  freshness: REPORT_FRESHNESS,
});

/** Whether the organization's chats are sorted into topics. */
export const topicsStatusQuery = createEntityQuery<OrganizationStatus, void>({
  getKey: () => [REPORTS_API, "organization.topics-status"],
  fetch: () => unwrap(getTopicStatus({})),
  freshness: REPORT_FRESHNESS,
});

/** @public */
export const salesStatusQueryOptions = salesStatusQuery.getOptions;

/**
 * The query takes no request, hence the undefined, which leaves the options as the only argument.
 */
export const useSalesStatusQuery = (options?: HookOptions<OrganizationStatus>) =>
  salesStatusQuery.useQuery(undefined, options);

/** False while loading and after a failure. */
export function useHasEcommerceIntegrationConfigured(): boolean {
  // Without the permission this hook starts no request, so the answer stays false unless a status
  // is already cached.
  const enabled = usePermission(Permission.MessagingModuleAccess);
  const { isSuccess, data } = useSalesStatusQuery({ enabled, placeholderData: keepPreviousData });
  // `data` is defined only after a success, so the check has to come first.
  return isSuccess && data.configured;
}
