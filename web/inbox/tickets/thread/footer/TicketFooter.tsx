/*
 * Shows a notice on a ticket that can't be edited, and nothing in the ordinary state. The state
 * from useTicketFooterState drives it: archived, spam and trashed tickets get a text and buttons,
 * viewers a link to the teammates page, and merged tickets a link to their parent. ReadOnlyNotice
 * loads the ticket itself, so that suspending query belongs to the notice and not to the outer
 * component.
 */
import { Link } from "react-router";
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { Text } from "@/design-system/text/Text";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { openDeleteTicketModal } from "../../actions/ticket-modals";
import { useMoveTicketToSilo } from "../../actions/use-move-ticket-to-silo";
import { useTicketNavigation } from "../../navigation/use-ticket-navigation";
import { useTicketEditBlockedMessage } from "../../properties/use-can-edit-ticket-state";
import { useTicketRights } from "../../properties/use-ticket-permissions";
import { useDraftHandover } from "../../reply/use-draft-handover";
import styles from "./TicketFooter.module.css";
import { TicketFooterState, useTicketFooterState } from "./use-ticket-footer-state";

/**
 * The keys also define which silos TicketFooterActions accepts, so a further silo needs its texts
 * here.
 */
const SILO_TEXTS = {
  [TicketFooterState.Archived]: { message: "You can't edit archived tickets.", restore: "Unarchive" },
  [TicketFooterState.Spam]: { message: "This ticket is in Spam. You can't edit spam tickets.", restore: "Not spam" },
  [TicketFooterState.Trash]: {
    message: "This ticket is in Trash. You can't edit deleted tickets.",
    restore: "Restore",
  },
};

/** Says why a ticket is read-only, and offers the way out of its silo. */
export function TicketFooter({ ticketID }: { ticketID: string }) {
  const state = useTicketFooterState(ticketID);
  // The comparison also narrows the type, so the notice needs no case for the ordinary state. If
  // it fails, false is returned, which React renders as nothing.
  return state !== TicketFooterState.Tickets && <ReadOnlyNotice ticketID={ticketID} state={state} />;
}

interface ReadOnlyNoticeProps {
  ticketID: string;
  state: Exclude<TicketFooterState, typeof TicketFooterState.Tickets>;
}

function ReadOnlyNotice({ ticketID, state }: ReadOnlyNoticeProps) {
  const { data: ticket } = useSuspenseTicket(ticketID);
  // Ruling out the two states that aren't silos lets TypeScript treat the state as a key of
  // SILO_TEXTS wherever this flag is true. Another state that isn't a silo has to be excluded here
  // as well.
  const isInSilo = state !== TicketFooterState.Viewer && state !== TicketFooterState.Merged;
  return (
    <div className={styles.footer} data-testid="ticket-footer">
      <Text className={styles.message}>
        {isInSilo && SILO_TEXTS[state].message}
        {state === TicketFooterState.Viewer && (
          <>
            To edit the ticket, <Link to={getTeamManagementPaths().teammates}>contact any admin</Link> to change your
            role.
          </>
        )}
        {state === TicketFooterState.Merged && <MergedMessage ticket={ticket} />}
      </Text>
      {isInSilo && <TicketFooterActions ticket={ticket} silo={state} />}
    </div>
  );
}

function MergedMessage({ ticket: { ID, parentTicket: parent } }: { ticket: Ticket }) {
  const { getTicketDetailsPath } = useTicketNavigation();
  // Hooks must run on each render, so this comes before the return below and the parent may still
  // be missing.
  const hasMovedDraft = useDraftHandover(ID, parent?.ID);
  // The ID is needed for the path and the short ID for the link text. If either is missing, the
  // message stays empty.
  if (!parent?.ID || !parent.shortID) return null;
  return (
    <>
      This ticket is read-only because it was merged into primary ticket{" "}
      <Link to={getTicketDetailsPath(parent.ID)} state={{ viewSource: "merge_link_subticket" }}>
        {parent.shortID}
      </Link>
      {hasMovedDraft && ", where you find your draft"}.
    </>
  );
}

function TicketFooterActions({ ticket, silo }: { ticket: Ticket; silo: keyof typeof SILO_TEXTS }) {
  const { canManageTicket, canDeleteTickets } = useTicketRights()(ticket);
  const blockedMessage = useTicketEditBlockedMessage(ticket.ID);
  const { moveTicketToSilo, isMovingTicketToSilo } = useMoveTicketToSilo({
    ticketID: ticket.ID,
    currentSilo: silo,
    location: "ticket_details",
  });
  // Both buttons share these props, so a move in progress disables the two together and neither
  // can start another meanwhile. The tooltip explains missing rights, not a running move.
  const button = {
    size: "sm",
    disabled: !canManageTicket || isMovingTicketToSilo,
    tooltipContent: canManageTicket ? undefined : blockedMessage,
  } as const;
  // Deletion takes two stages: from the archive the second button moves the ticket to Trash, and
  // from Spam or Trash it opens the dialog for deleting it forever. The comparison relies on the
  // footer state and the silo sharing their values.
  const isArchived = silo === TicketSilo.Archive;
  return (
    <div className={styles.actions}>
      <Button {...button} kind="secondary" onClick={onFirstClick(() => moveTicketToSilo(TicketSilo.Tickets))}>
        {SILO_TEXTS[silo].restore}
      </Button>
      {canDeleteTickets && (
        <Button
          {...button}
          kind="destructive-outline"
          onClick={onFirstClick(() =>
            isArchived ? moveTicketToSilo(TicketSilo.Trash) : openDeleteTicketModal(ticket),
          )}
        >
          {isArchived ? "Move to Trash" : "Delete forever"}
        </Button>
      )}
    </div>
  );
}
