/*
 * Lays an overlay with a copy of the navigation's campaigns group over the page, and ties a
 * tooltip to the real group that offers to explore campaigns or to skip.
 * `CampaignsOnboardingSpotlight` decides who sees it and passes `markSeen` down as `onDismiss`,
 * which both choices and closing the tooltip call. `Spotlight` opens a floating navigation first,
 * since it can draw only once `useSettledTarget` has found the group.
 */
import { useEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { useNavigate } from "react-router";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { Button } from "@/design-system/button/Button";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipInfo } from "@/design-system/tooltip/TooltipInfo";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { useCampaignSegments } from "../segments/ActiveSegmentProvider";
import { getSegmentPath } from "../segments/customer-segment";
import { CAMPAIGNS_GROUP_ID } from "./CampaignsGroup";
import styles from "./navigation.module.css";
import { useSettledTarget } from "./use-settled-target";

function Spotlight({ onDismiss }: { onDismiss: () => void }) {
  const target = useSettledTarget(CAMPAIGNS_GROUP_ID);
  const { isFloatingSideNavigationEnabled: isFloating, isNavigationPinned, ...frame } = useAppFrame();
  const isNarrow = useMediaQuery("(width <= 704px)");
  const navigate = useNavigate();
  const [firstSegment] = useCampaignSegments();

  // Only once, so that the agent can close the navigation again. While it is closed, the target isn't rendered.
  const hasOpenedNavigation = useRef(false);
  // `frame` is a new object on each render, so the effect depends on this function instead.
  const { setUnpinnedNavigationVisibility } = frame;
  useEffect(() => {
    if (!isFloating || hasOpenedNavigation.current) return;
    hasOpenedNavigation.current = true;
    setUnpinnedNavigationVisibility(true);
  }, [isFloating, setUnpinnedNavigationVisibility]);

  // A navigation opened without being pinned counts in either mode, while the pinned state counts
  // only if the navigation doesn't float.
  const isNavigationVisible = frame.unpinnedNavigationVisibility || (!isFloating && isNavigationPinned);
  if (!target || !isNavigationVisible) return null;
  const { element, box } = target;

  // Serves as a ref callback. It is a new function on each render, so React calls it again every
  // time, first with null and then with the container, and the copy is refreshed from the group's
  // current markup.
  function showCopy(container: HTMLElement | null) {
    const copy = element.cloneNode(true) as HTMLElement;
    // Two elements with one id would make a lookup by id ambiguous, including the one for the
    // group itself.
    for (const node of [copy, ...copy.querySelectorAll("[id]")]) node.removeAttribute("id");
    container?.replaceChildren(copy);
  }
  // The spotlight is dismissed even if there is no campaign segment to go to.
  function explore() {
    track().campaignsOnboardingClicked({});
    onDismiss();
    if (firstSegment) void navigate(getSegmentPath(firstSegment));
  }
  function skip() {
    track().campaignsOnboardingDismissed({});
    onDismiss();
  }
  return (
    <>
      {createPortal(
        <div className={styles.overlay}>
          <div
            ref={showCopy}
            inert
            aria-hidden
            className={styles.spotlight}
            style={{ top: box.top, left: box.left, width: box.width, height: box.height }}
          />
        </div>,
        document.body,
      )}
      <Tooltip
        isVisible
        portal
        triggerOnHover={false}
        referenceElement={element}
        placement={isNarrow ? "top" : "right-start"}
        onClose={skip}
      >
        <TooltipInfo
          title="Start chats with campaigns"
          text="You can now greet visitors with automatic messages for your teams, at the moment they need help."
        />
        <div className={styles.actions}>
          <Button kind="primary" size="sm" onClick={explore}>
            Explore campaigns
          </Button>
          <Button kind="plain" size="sm" onClick={skip}>
            Skip
          </Button>
        </div>
      </Tooltip>
    </>
  );
}

/** Points campaigns out, once, to agents who have been allowed to manage them. Administrators always could. */
export function CampaignsOnboardingSpotlight() {
  const { isUnseen, markSeen } = useSeenMark(getStoreKeys().CUSTOMERS.CAMPAIGNS.ONBOARDING_SEEN);
  const canManage = useCanManageCampaigns();
  const isAdministrator = usePermission(Permission.ManageAllGreetings);
  // `Spotlight` must not mount for anyone else, because its effect opens the navigation even
  // before there is something to point at.
  return isUnseen && canManage && !isAdministrator && <Spotlight onDismiss={markSeen} />;
}
