/*
 * Lets any component below the host open one shared campaign dialog, and derives from the campaign
 * map what such an opener should show. The hook looks up an opportunity, works out which form of
 * the dialog fits, and passes a request through context to the host, which keeps it in state and
 * renders the dialog. A separate function turns the same map into a campaign status.
 */
import { createContext, type ReactNode, useContext, useState } from "react";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import type { CampaignStatus } from "@/campaigns/model/campaign.types";
import { getCampaignType } from "@/campaigns/model/campaign-status";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { useShoppingInsightsTracking } from "@/campaigns/recommended/shopping-insights-tracking";
import type { RecommendedCampaignModalOptions } from "@/campaigns/recommended/use-recommended-campaign-action-modal";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { useOpportunityFigures } from "./opportunity-figures-context";

const RecommendedCampaignActionModal = lazyWithRetry(
  async () => (await import("@/campaigns/recommended/RecommendedCampaignActionModal")).RecommendedCampaignActionModal,
);

type ModalRequest = Omit<RecommendedCampaignModalOptions, "onClose">;

/**
 * The null default lets the hook tell that there is no host above it and fail at once.
 */
const OpenModalContext = createContext<((request: ModalRequest) => void) | null>(null);

/** Holds the dialog above its openers, which come and go with the visitors while the user is still reading it. */
export function RecommendedCampaignModalHost({ children }: { children: ReactNode }) {
  const [request, setRequest] = useState<ModalRequest>();
  const canManageCampaigns = useCanManageCampaigns();
  const { opportunityCounts } = useOpportunityFigures();
  // Closes only the request this function was made for. If another one has been opened since, a
  // late call leaves it in place.
  const close = () => setRequest((open) => (open === request ? undefined : open));
  return (
    <OpenModalContext value={setRequest}>
      {children}
      {request && (
        <LazyDialog onClose={close} errorMessage="Couldn't open the campaign. Try again.">
          <RecommendedCampaignActionModal
            {...request}
            canManageCampaigns={canManageCampaigns}
            matchingCount={opportunityCounts.get(request.shoppingOpportunityId) ?? 0}
            onClose={close}
          />
        </LazyDialog>
      )}
    </OpenModalContext>
  );
}

export function useRecommendedCampaignModalState(id: ShoppingOpportunityId, map: OpportunityCampaignMap) {
  const open = useContext(OpenModalContext);
  if (!open) throw new Error("useRecommendedCampaignModalState must be used within a RecommendedCampaignModalHost");
  const { trackRecommendedActionCtaClicked } = useShoppingInsightsTracking(id);
  // An opportunity that the map doesn't hold counts as not launched and without a template, which
  // disables its preview.
  const { template, enabled = false, existingGreetingIds } = map.get(id) ?? {};
  return {
    recommendedCampaignTemplate: template,
    previewDisabled: !template,
    isCampaignLaunched: enabled,
    launchedCampaignGreetingId: enabled ? existingGreetingIds?.[0] : undefined,
    openCampaignModal(): void {
      if (!enabled) trackRecommendedActionCtaClicked("preview_and_launch_campaign");
      // A running campaign is inspected, stopped greetings are enabled, and without greetings a
      // new one is published. The middle case tests only that the list exists, so an empty list
      // would count as stopped greetings.
      const variant = enabled ? "inspect" : existingGreetingIds ? "enable" : "publish";
      open({ variant, shoppingOpportunityId: id, existingGreetingIds, campaignTemplate: template });
    },
  };
}

export function getOpportunityCampaignStatus(
  id: ShoppingOpportunityId,
  map: OpportunityCampaignMap,
  greetings: readonly Greeting[],
): { matched: false } | { matched: true; campaignStatus: CampaignStatus } {
  const { enabled, existingGreetingIds = [] } = map.get(id) ?? {};
  // Missing from the map is different from stopped: the first gives no status at all, the second
  // "Inactive".
  if (enabled === undefined) return { matched: false };
  if (!enabled) return { matched: true, campaignStatus: "Inactive" };
  // One ongoing greeting decides it. With the ids [4, 7] and only 7 ongoing the result is
  // "Ongoing", and with neither it is "Scheduled".
  const isOngoing = greetings.some(
    (greeting) => existingGreetingIds.includes(greeting.id) && getCampaignType(greeting) === "ongoing",
  );
  return { matched: true, campaignStatus: isOngoing ? "Ongoing" : "Scheduled" };
}
