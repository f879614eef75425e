/*
 * Registers the transfers report as a route, joining its body, filters, permission and prefetch.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { Permission } from "@/services/permissions/permissions";
import { useTicketTransfersFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { TransfersReport } from "./TransfersReport";
import { prefetchTransfers } from "./transfer-figures";

/**
 * These two filters match the agent and team values that buildTransfersQueries passes on. A
 * further filter added here would not change the request until it is passed on there as well.
 */
const route = createTicketReportRoute({
  name: ReportName.TicketTransfers,
  title: "Ticket transfers",
  description: "See how tickets move between teams and teammates.",
  useFilters: useTicketTransfersFilters,
  availableFilters: [TeammateFilter, GroupFilter],
  permission: Permission.AccessTeammateReports,
  hasSavedViews: false,
  prefetch: prefetchTransfers,
  Body: TransfersReport,
});

/**
 * React Router finds these exports by name, so they cannot be renamed freely.
 */
export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
