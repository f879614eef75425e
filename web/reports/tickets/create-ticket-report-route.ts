/*
 * Builds a report route for the tickets product, with the ticket filters unless the caller gives
 * its own.
 */
import { TICKET_REPORT_FILTERS } from "../filters/definitions/ticket-report-filters";
import { createReportRoute } from "../frame/create-report-route";

type RouteOptions = Parameters<typeof createReportRoute>[0];
type TicketRouteOptions = Omit<RouteOptions, "product" | "availableFilters"> &
  Partial<Pick<RouteOptions, "availableFilters">>;

/**
 * The order matters: options may replace the default filters, but not the product.
 */
export const createTicketReportRoute = (options: TicketRouteOptions) =>
  createReportRoute({ availableFilters: TICKET_REPORT_FILTERS, ...options, product: "tickets" });
