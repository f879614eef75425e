/*
 * Chooses an error screen from the HTTP status of a failed list query. Not found and forbidden get
 * fixed explanations without a retry, since repeating the same request wouldn't help; everything
 * else is treated as temporary and offers "Try again".
 */
import { Button } from "@/design-system/button/Button";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { useErrorRecovery } from "@/routing/errors/use-error-recovery";
import { RequestAccessButton } from "./RequestAccessButton";
import { TicketErrorState } from "./TicketErrorState";

interface TicketListErrorPageProps {
  /** The error of the list's query. */
  error: unknown;
  /**
   * The promise has to last as long as the retry, because the button shows its loading state while
   * `run` waits for it.
   */
  onRetry: () => Promise<unknown>;
}

/** Takes the place of a list that couldn't be loaded. A temporary failure is also retried in the background. */
export function TicketListErrorPage({ error, onRetry }: TicketListErrorPageProps) {
  // Both hooks stand above the early returns, so that their order stays the same whichever screen
  // is shown.
  useErrorRecovery(error);
  const { run, isPending } = useAsyncAction();
  // An error that didn't come from the API has no status and so ends at the general, retryable
  // screen.
  const status = isApiError(error) ? error.status : undefined;
  if (status === HttpStatus.NotFound) {
    return (
      <TicketErrorState
        title="Tickets not found"
        description="The requested tickets could not be found. This might be due to invalid filters. Please try again with different filters."
      />
    );
  }
  if (status === HttpStatus.Forbidden) {
    return (
      <TicketErrorState
        title="Access restricted"
        description="You don't have access to this section. Please contact your license admin to request access."
        action={<RequestAccessButton />}
      />
    );
  }
  return (
    <TicketErrorState
      isTemporary
      title="Something went wrong"
      description="We encountered an error while loading the tickets. Please try again or contact support if the problem persists."
      action={
        <Button kind="primary" loading={isPending} onClick={() => run(onRetry)}>
          Try again
        </Button>
      }
    />
  );
}
