/*
 * Reports the outcome of creating a ticket in one of two wordings: it was created now, or it had
 * already gone out before the agent's last changes. From here the agent can copy a link, start
 * another ticket in the same modal slot, or open this one. For the last, the query cache tells
 * whether the ticket is in a list on screen, which decides the view it opens in.
 */
import type { InfiniteData } from "@tanstack/react-query";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { buildTicketLink } from "@/foundation/paths/ticket-paths";
import { queryClient } from "@/foundation/query/query-client.instance";
import { Check } from "@/icons/lib/Check";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Info } from "@/icons/lib/Info";
import type { TicketIdsPage } from "@/services/fernholt/tickets/list-pages";
import { isTicketListKey } from "@/services/fernholt/tickets/tickets.keys";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { type TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import styles from "./CreateTicket.module.css";

/**
 * Looks through the cached ticket lists without fetching. An infinite list contributes its pages,
 * a plain one counts as a single page, and a list whose data hasn't arrived adds nothing. With
 * pages holding the ids ["a"] and ["b"], "b" is found on the second.
 */
function isInListOnScreen(ticketID: string): boolean {
  // "active" limits the search to queries that a mounted component is using. A list left in the
  // cache by an earlier view would otherwise count as being on screen.
  return queryClient()
    .getQueriesData<TicketIdsPage | InfiniteData<TicketIdsPage>>({
      type: "active",
      // Needed for the type given above to hold: data of other queries needn't have ids, and
      // reading them would throw.
      predicate: ({ queryKey }) => isTicketListKey(queryKey),
    })
    .flatMap(([, list]) => (list && "pages" in list ? list.pages : (list ?? [])))
    .some(({ ids }) => ids.includes(ticketID));
}

interface TicketCreatedModalProps {
  /**
   * Narrowed to the success variant, so the ticket's fields can be read without checking the type
   * again.
   */
  modal: Extract<TicketModal, { type: typeof TicketModalType.NewTicketSuccess }>;
  onClose: () => void;
}

export function TicketCreatedModal({ modal, onClose }: TicketCreatedModalProps) {
  const { ticketID, ticketShortID, hasEarlierMessage, placement } = modal;
  // Serves both as the visible heading and as the dialog's accessible name.
  const title = hasEarlierMessage ? "Ticket was already sent" : "Ticket created";
  const { navigateToTicketDetails } = useTicketNavigation();
  const { isCopied, copyText } = useCopyToClipboard();

  // The catch turns a refused clipboard into a toast, and keeps the rejection from going
  // unhandled. On success isCopied changes the icon and the tooltip instead.
  const copyLink = () =>
    copyText(buildTicketLink(ticketID)).catch(() =>
      showToast({ kind: "error", content: "Failed to copy ticket link." }),
    );

  // Opens the form straight over this dialog's state in the slot, with no close in between, and
  // hands on the placement of the first ticket.
  const createAnother = () => useInboxTicketsStore.getState().openModal({ type: TicketModalType.NewTicket, placement });

  // If the ticket is in a list on screen, the current parameters are kept and the agent stays in
  // that list. Otherwise the view changes to all tickets, since the present one may not contain
  // the new ticket.
  function viewTicket(): void {
    onClose();
    navigateToTicketDetails(
      ticketID,
      isInListOnScreen(ticketID) ? { preserveParams: true } : { view: TicketViewType.All },
    );
  }

  return (
    <ModalPortal>
      <Modal size="small" aria-label={title} onClose={onClose}>
        <ModalActionContent
          title={title}
          icon={
            hasEarlierMessage ? (
              <Icon source={Info} size="xxlarge" color={DesignToken.ContentBasicInfo} />
            ) : (
              <Icon source={CheckCircle} size="xxlarge" color={DesignToken.ContentBasicPositive} />
            )
          }
          actions={
            <>
              <Button kind="secondary" size="lg" onClick={createAnother}>
                Create another
              </Button>
              <Button kind="primary" size="lg" onClick={viewTicket}>
                View ticket
              </Button>
            </>
          }
        >
          <Text as="div">
            {hasEarlierMessage
              ? "It went out before your last changes. Your message is kept in it as a draft."
              : "Ticket sent to the team."}
          </Text>
          <Text as="div" className={styles["ticket-id"]}>
            Ticket ID:
            <Button
              kind="text"
              size="sm"
              icon={isCopied ? Check : ContentCopy}
              iconPosition="right"
              iconProps={isCopied ? { color: DesignToken.ContentBasicPositive } : undefined}
              aria-label="Copy ticket link"
              tooltipContent={isCopied ? "Copied" : "Copy ticket link"}
              tooltipProps={{ placement: "top", isVisible: isCopied || undefined }}
              onClick={copyLink}
            >
              {ticketShortID}
            </Button>
          </Text>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
