/*
 * Shows how many tickets have undelivered messages and applies the matching filter on a click. It
 * renders nothing where that filter can't be applied, nor while the count is zero or unknown.
 */
import { Button } from "@/design-system/button/Button";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Warning } from "@/icons/lib/Warning";
import { track } from "@/services/analytics/analytics.instance";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { useTicketListCounter } from "@/services/fernholt/views/view-counters";
import { useUndeliveredFilter } from "../filters/use-undelivered-filter";

/** Leads from the All view to the tickets whose messages weren't delivered. */
export function UndeliveredIndicator({ compact = false }: { compact?: boolean }) {
  const { canApplyUndeliveredFilter, applyUndeliveredFilter } = useUndeliveredFilter();
  const count = useTicketListCounter(TicketViewType.Undelivered);
  if (!canApplyUndeliveredFilter || !count) return null;
  // Serves as the accessible name in both forms. In compact form a count of 3 shows just "3",
  // while a screen reader still hears "3 not delivered".
  const label = `${count} not delivered`;
  return (
    <Button
      kind="plain"
      size="xs"
      icon={Warning}
      iconProps={{ color: DesignToken.ContentBasicNegative }}
      aria-label={label}
      data-testid="undelivered-indicator"
      tooltipProps={{ kind: "invert", placement: "bottom", portal: true, hoverOnDelay: 1000 }}
      tooltipContent={
        <>
          Filter tickets with messages that <br /> weren’t delivered in the last 7 days
        </>
      }
      onClick={() => {
        // The filter is applied first, and the click is reported to analytics after it.
        applyUndeliveredFilter();
        track().undeliveredMessagesShowTicketsClicked();
      }}
    >
      {compact ? count : label}
    </Button>
  );
}
