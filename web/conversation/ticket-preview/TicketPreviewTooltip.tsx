import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { TooltipProps } from "@/design-system/tooltip/tooltip.types";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";

const TicketPreview = lazyWithRetry(async () => (await import("./TicketPreview")).TicketPreview);

/** Shows a ticket's subject, state and assignee beside its trigger. Code and ticket load when it first opens. */
export function TicketPreviewTooltip({ ticketID, ...tooltip }: Omit<TooltipProps, "children"> & { ticketID: string }) {
  return (
    <Tooltip portal placement="right" hoverOnDelay={400} {...tooltip}>
      <ContentBoundary fallback={<SkeletonText animated width={200} />}>
        <TicketPreview ticketID={ticketID} />
      </ContentBoundary>
    </Tooltip>
  );
}
