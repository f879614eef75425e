/*
 * Turns an error of a ticket report into a page: a request for access where the service refused, a
 * general error page otherwise.
 */
import { RequestAccessPage } from "@/routing/access/RequestAccessPage";
import { GenericErrorPage } from "@/routing/errors/GenericErrorPage";
import { Product } from "@/services/accounts/products/products";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import { FernholtApiErrorType } from "@/services/fernholt/fernholt-api.types";
import { ReportsApiError } from "@/services/reports/reports-api.error";

/** Ticket reports read from two services. An error of neither goes on to the next boundary. */
export function TicketReportsErrorBoundary({ error, header }: { error: unknown; header: string }) {
  // Throwing while rendering hands the error on. It also narrows the type for the check below.
  if (!(error instanceof ReportsApiError || error instanceof FernholtApiError)) throw error;
  // One service tells a refusal by its status, the other by its error type.
  const isForbidden =
    error instanceof ReportsApiError ? error.status === 403 : error.errorType === FernholtApiErrorType.Forbidden;
  return isForbidden ? (
    <RequestAccessPage header={header} product={Product.Fernholt} />
  ) : (
    <GenericErrorPage error={error} />
  );
}
