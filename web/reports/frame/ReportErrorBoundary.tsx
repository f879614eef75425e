/*
 * Chooses what to show in place of a report that failed, from the class of the route error, its
 * status and the report's kind. Ticket reports are settled first, then errors from outside the
 * reports service, and last the refusals that have a page of their own. What remains gets the
 * generic error page.
 */
import { useRouteError } from "react-router";
import { HttpStatus } from "@/foundation/http/http-status";
import { RequestAccessPage } from "@/routing/access/RequestAccessPage";
import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { GenericErrorPage } from "@/routing/errors/GenericErrorPage";
import { Product } from "@/services/accounts/products/products";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ReportsApiError } from "@/services/reports/reports-api.error";
import { TicketReportsErrorBoundary } from "../cards/TicketReportsErrorBoundary";
import type { ReportName } from "../report-names";
import { SalesTrackingEmptyState } from "./SalesTrackingEmptyState";

/** What a refusal shows: the request for live-chat or help-desk access, how to track sales, or the error page. */
export type ReportErrorKind = "standard" | "ticket" | "sales" | "generic";

interface ReportErrorBoundaryProps {
  name: ReportName;
  title: string;
  kind?: ReportErrorKind;
}

/** Replaces a failed report. It rethrows nothing, because the section's boundary would take the navigation with it. */
export function ReportErrorBoundary({ name, title, kind = "standard" }: ReportErrorBoundaryProps) {
  const error = useRouteError();
  // Read before the early returns, because React needs the same hooks to run on each render.
  const hasLegacyProducts = usePermission(Permission.AccessToLegacyProducts);
  // Must precede the next check, which would send the second error class to the general boundary.
  // For other kinds it does go there.
  if (kind === "ticket" && (error instanceof ReportsApiError || error instanceof FernholtApiError)) {
    return <TicketReportsErrorBoundary error={error} header={title} />;
  }
  if (!(error instanceof ReportsApiError)) return <ErrorBoundary error={error} />;

  const isRefused = error.errorStatus === HttpStatus.Forbidden;
  if (isRefused && kind === "standard") return <RequestAccessPage header={title} product={Product.Quintaro} />;
  // A user without the legacy permission falls through to the generic page, as does a refusal of
  // kind "generic".
  if (isRefused && kind === "sales" && hasLegacyProducts) return <SalesTrackingEmptyState reportName={name} />;
  return <GenericErrorPage error={error} />;
}
