import { useEffect, useState } from "react";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { TicketActionMenu } from "../../actions/TicketActionMenu";

/** A row's menu, without what its cells already edit. Scrolling the table closes it. */
export function TicketRowActions({ ticket }: { ticket: Ticket }) {
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    if (!isOpen) return;
    // In a narrow table the button floats outside the scroller, so it can't be found among the ancestors.
    const close = ({ target }: Event) => target instanceof Element && target.querySelector("table") && setIsOpen(false);
    document.addEventListener("scroll", close, true);
    return () => document.removeEventListener("scroll", close, true);
  }, [isOpen]);
  return <TicketActionMenu ticket={ticket} showTicketEditOptions={false} isOpen={isOpen} onOpenChange={setIsOpen} />;
}
