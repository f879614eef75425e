/*
 * Turns errors of the ticket routes into screens. The route boundary hands help-desk API errors to
 * `TicketsBoundary`, which picks out an unknown agent and a missing ticket and leaves the rest to
 * the generic page. The screens for those two cases pass `announceInbox` on, so leaving for the
 * inbox is confirmed by a toast.
 */
import { useEffect } from "react";
import { useNavigate, useRouteError } from "react-router";
import { Button } from "@/design-system/button/Button";
import { showToast } from "@/design-system/toast/toasts";
import { HttpStatus } from "@/foundation/http/http-status";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { GenericErrorPage } from "@/routing/errors/GenericErrorPage";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketView } from "../views/use-ticket-view";
import { RequestAccessButton } from "./RequestAccessButton";
import { TicketErrorState } from "./TicketErrorState";

/**
 * Typed as plain numbers so that `includes` accepts whatever status an error carries. An ID that
 * the service rejects as malformed (400 or 422) counts as missing, just like a 404.
 */
const MISSING_TICKET_STATUSES: number[] = [HttpStatus.NotFound, HttpStatus.BadRequest, HttpStatus.UnprocessableEntity];

const announceInbox = () => showToast({ kind: "success", content: "Redirected to Inbox." });

function TicketNotFound() {
  const navigate = useNavigate();
  const ticketID = useOpenTicketId();
  const { viewParam } = useTicketView();
  useEffect(() => {
    // Clears the store's record of this ticket as the one opened in the view, so that the view
    // isn't tied to a ticket that doesn't exist. `getState` calls the action without subscribing
    // the component to the store.
    if (ticketID) useInboxTicketsStore.getState().clearViewSessionOpenedTicketId(viewParam, ticketID);
  }, [viewParam, ticketID]);
  return (
    <TicketErrorState
      title="This ticket doesn't exist"
      onGoToInbox={announceInbox}
      action={
        <Button kind="primary" onClick={() => navigate(TICKETS_PATH)}>
          Go to Tickets
        </Button>
      }
    />
  );
}

/** The error screen for a failed help-desk request. */
export function TicketsBoundary({ error }: { error: FernholtApiError }) {
  const { status, errorType, errorMessage, request } = error;
  // All three parts must match. A 403 for another reason falls through to the generic page, since
  // it isn't among the missing-ticket statuses either.
  if (status === HttpStatus.Forbidden && errorType === "auth" && errorMessage === "Agent not found") {
    return (
      <TicketErrorState
        title="Access restricted"
        description="You don't have access to this section. Please contact your license admin to request access."
        action={
          <RequestAccessButton onClick={() => showToast({ kind: "success", content: "Redirected to Profile." })} />
        }
        onGoToInbox={announceInbox}
      />
    );
  }
  // Matches a URL that ends in a single ticket: "/tickets/T1" does, but "/tickets/T1/tags" and
  // "/tickets" don't. Without a URL the empty text fails the test, so a 404 of some other request
  // isn't reported as a missing ticket.
  const isTicketRequest = /\/tickets\/[^/?]+$/.test(request?.url ?? "");
  if (isTicketRequest && MISSING_TICKET_STATUSES.includes(status)) return <TicketNotFound />;
  return <GenericErrorPage error={error} />;
}

/** The error boundary of the ticket routes. Expired sessions and other errors get the application's pages. */
export function TicketsRouteErrorBoundary() {
  const error = useRouteError();
  return error instanceof FernholtApiError && error.status !== HttpStatus.Unauthorized ? (
    <TicketsBoundary error={error} />
  ) : (
    <ErrorBoundary error={error} />
  );
}
