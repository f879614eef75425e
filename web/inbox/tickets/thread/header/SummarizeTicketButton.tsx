/*
 * Offers the ticket's summary in two shapes, a header button and a menu option, both driven by the
 * same hook. Each passes its own placement to it, and returns null when the hook says that the
 * action shouldn't show.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { menuItem } from "../../actions/menu-item";
import { useTicketSummary } from "../../actions/use-ticket-summary";

export function SummarizeTicketButton({ ticketID }: { ticketID: string }) {
  const summary = useTicketSummary({ ticketID, placement: "ticket_header" });
  if (!summary.shouldShow) return null;
  // While the summary is pending, the tooltip is forced shut. Otherwise undefined is passed, which
  // forces nothing.
  return (
    <Button
      kind="plain"
      size="sm"
      icon={summary.icon}
      aria-label="Summarize ticket"
      loading={summary.isPending}
      disabled={summary.isDisabled}
      tooltipContent={summary.tooltipContent}
      tooltipProps={{ placement: "bottom", isVisible: summary.isPending ? false : undefined }}
      onClick={summary.handleSummarizeTicket}
    />
  );
}

/** The same action as a menu option, for narrow layouts. */
export function useSummarizeTicketMenuItem(ticketID: string): ActionMenuOption | null {
  const summary = useTicketSummary({ ticketID, placement: "ticket_header_menu" });
  if (!summary.shouldShow) return null;
  // The tooltip is kept for an option that is disabled for another reason than a running summary,
  // since the label already tells of that one.
  return menuItem({
    key: "summarize-ticket",
    icon: summary.icon,
    label: summary.isPending ? "Summarizing..." : "Summarize ticket",
    disabled: summary.isDisabled,
    tooltipContent: summary.isDisabled && !summary.isPending && summary.tooltipContent,
    onClick: summary.handleSummarizeTicket,
  });
}
