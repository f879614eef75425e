/*
 * Wraps a pill in a popover that opens after a short hover or at once on ArrowDown. Pointer,
 * keyboard and close events all go through `request`, which owns a single timer, so the latest
 * event overrides the one still waiting. The pill and the popover's content share the same hover
 * handlers, and that lets the pointer move from one to the other.
 */
import { type KeyboardEvent, type ReactNode, useRef, useState } from "react";
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { Popover } from "@/design-system/popover/Popover";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { RecommendedCampaignSummary } from "./RecommendedCampaignSummary";

const OPEN_DELAY = 400;
/**
 * Gives the pointer time to cross the gap between pill and popover. Entering the content cancels
 * the pending close.
 */
const CLOSE_DELAY = 200;

/**
 * "closed-by-hover" is separate because focus goes back to the pill after the other ways of
 * closing, but must not jump there when the pointer merely moves away.
 */
type State = "closed" | "open" | "closed-by-hover";

interface OpportunityPillPopoverProps {
  /**
   * Undefined gives the pill no popover.
   */
  campaignProps: { opportunityId: ShoppingOpportunityId; map: OpportunityCampaignMap } | undefined;
  canManageCampaigns: boolean;
  children: ReactNode;
}

/** Shows a pill's recommended campaign on hover, and on ArrowDown. */
export function OpportunityPillPopover({ campaignProps, canManageCampaigns, children }: OpportunityPillPopoverProps) {
  const [state, setState] = useState<State>("closed");
  const content = useRef<HTMLDivElement>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useUnmountEffect(() => clearTimeout(timer.current));
  // Stays below the hooks, which must run in the same order on each render.
  if (!campaignProps) return <div>{children}</div>;

  function request(next: State, delay = 0): void {
    clearTimeout(timer.current);
    if (delay > 0) timer.current = setTimeout(setState, delay, next);
    else setState(next);
  }

  const hover = {
    // When open, the delay of 0 is there to cancel a close that is under way.
    onPointerEnter: () => request("open", state === "open" ? 0 : OPEN_DELAY),
    onPointerLeave() {
      // Leaving a pill after 150 ms also cancels its opening, which was due at 400. While focus is
      // inside the content, the popover stays open for the keyboard user.
      if (!content.current?.contains(document.activeElement)) request("closed-by-hover", CLOSE_DELAY);
    },
  };

  function openWithArrow(event: KeyboardEvent): void {
    if (event.key !== "ArrowDown") return;
    // Keeps the arrow key from scrolling the page.
    event.preventDefault();
    request("open");
  }

  return (
    <Popover
      portal
      isVisible={state === "open"}
      onClose={() => request("closed")}
      offsetSize={8}
      useClickHookProps={{ enabled: false }}
      disableInitialFocus
      returnFocus={state !== "closed-by-hover"}
      ariaLabel={opportunityPresentation[campaignProps.opportunityId].label}
      triggerRenderer={
        // biome-ignore lint/a11y/noStaticElementInteractions: it handles the events of the pill inside it.
        <div {...hover} onKeyDown={openWithArrow}>
          {children}
        </div>
      }
    >
      <div ref={content} {...hover}>
        <RecommendedCampaignSummary
          {...campaignProps}
          canManageCampaigns={canManageCampaigns}
          onClose={() => request("closed")}
        />
      </div>
    </Popover>
  );
}
