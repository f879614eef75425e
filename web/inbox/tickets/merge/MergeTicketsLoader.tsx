import { useEffect } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { MergeTicketsModal } from "./MergeTicketsModal";

/** Opens the merge modal once its primary ticket is known. It is nearly always cached. */
export function MergeTicketsLoader({ masterTicketID, onClose }: { masterTicketID: string; onClose: () => void }) {
  const { data: ticket, isError, isFetching } = useTicket(masterTicketID);
  const hasFailed = !ticket && isError && !isFetching;
  useEffect(() => {
    if (!hasFailed) return;
    showToast({ kind: "error", content: "Couldn't load the ticket." });
    onClose();
  }, [hasFailed, onClose]);
  return ticket && <MergeTicketsModal key={ticket.ID} masterTicket={ticket} onClose={onClose} />;
}
