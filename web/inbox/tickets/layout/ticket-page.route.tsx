/*
 * Shows one ticket on its own page, with the conversation and details side by side. In the column
 * layout it redirects to the same ticket within the All view, where the list stands beside it. The
 * loader starts the ticket's requests without waiting for them, and filter or search changes in
 * the address don't run it again.
 */
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { noop } from "@/foundation/async/noop";
import { getTicketPanePath } from "@/foundation/paths/ticket-paths";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { MobileInboxShell } from "../../narrow/MobileInboxShell";
import { TicketDetailsColumn } from "../details/TicketDetailsColumn";
import { TicketRedirect } from "../navigation/TicketRedirect";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketLayout } from "../navigation/use-ticket-layout";
import styles from "./TicketLayout.module.css";
import { TicketPane } from "./TicketPane";

export { TicketsRouteErrorBoundary as ErrorBoundary } from "../errors/TicketsBoundary";
export { hasTicketChanged as shouldRevalidate, ticketLoader as loader } from "./ensure-tickets-page-data";

/** A ticket without a list beside it, as the table layout opens it. */
export default function TicketPageRoute() {
  const ticketID = useOpenTicketId() ?? "";
  const { isColumnLayout } = useTicketLayout();
  if (isColumnLayout) return <TicketRedirect to={getTicketPanePath(TicketViewType.All, ticketID)} />;
  // The key remounts the pane when the ticket changes, so no local state of one conversation
  // carries over into the next. This element and the details are both given to the shell's own
  // slots and placed in the wide markup below.
  const pane = <TicketPane key={ticketID} ticketID={ticketID} isOwnPage />;
  const details = <TicketDetailsColumn ticketID={ticketID} />;
  return (
    <DetailsPanelNarrowGate section="tickets" panelId={detailsPanelIds.ticket} hasList={false}>
      {/* The header's back button leaves this page by itself. */}
      <MobileInboxShell hasSelection onBackToList={noop} listNode={null} feedNode={pane} detailsNode={details}>
        <div className={styles.page}>
          <main className={styles.conversation}>{pane}</main>
          <aside className={styles.details} aria-label="Details">
            {details}
          </aside>
        </div>
      </MobileInboxShell>
    </DetailsPanelNarrowGate>
  );
}
