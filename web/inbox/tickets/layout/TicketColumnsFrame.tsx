/*
 * Fits the shared inbox columns to tickets: the caller's nodes pass straight through, while the
 * selection and the way back come from the address. The loaded layout and its skeleton both render
 * through it, so they share one frame.
 */
import type { ReactNode } from "react";
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { InboxColumns } from "../../narrow/InboxColumns";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "../views/use-ticket-view";

interface TicketColumnsFrameProps {
  leftNode: ReactNode;
  /** The conversation. */
  children: ReactNode;
  /**
   * May be false or absent, as when a filtered list is empty and no ticket is open.
   */
  rightNode?: ReactNode;
}

export function TicketColumnsFrame(columns: TicketColumnsFrameProps) {
  const ticketID = useOpenTicketId();
  const { viewParam } = useTicketView();
  const { navigateToTicketList } = useTicketNavigation();
  return (
    <DetailsPanelNarrowGate section="tickets" panelId={detailsPanelIds.ticket}>
      <InboxColumns
        {...columns}
        listLabel="Tickets"
        hasSelection={ticketID !== undefined}
        onBackToList={() => navigateToTicketList(viewParam, { preserveParams: true })}
      />
    </DetailsPanelNarrowGate>
  );
}
