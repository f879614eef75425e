/*
 * Renders the one button of the opportunity panel. For a launched campaign it leads to the
 * campaign's place in the list, provided that the user can manage campaigns; in the other cases it
 * opens the campaign modal.
 */
import { useNavigate } from "react-router";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { hasSmartCampaigns } from "@/campaigns/campaign-paths";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { Button } from "@/design-system/button/Button";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useRecommendedCampaignModalState } from "../campaign-modal";
import { OpportunityPanelStrings as strings } from "../opportunity-panel-strings";

const { campaignsAll, campaignsSmart } = AppPaths.customers;

interface OpportunityCtaProps {
  opportunityCardId: ShoppingOpportunityId;
  opportunityToCampaignMap: OpportunityCampaignMap;
}

/**
 * The first branch needs both conditions. Someone without the permission gets the preview button
 * even for a launched campaign, and with it the modal.
 */
export function OpportunityCta({ opportunityCardId, opportunityToCampaignMap }: OpportunityCtaProps) {
  const navigate = useNavigate();
  const canManageCampaigns = useCanManageCampaigns();
  // Supplies the launched flag, the greeting id that becomes the hash of the link, and the handler
  // and disabled state of the modal button. The disabled state has no effect on the link.
  const modal = useRecommendedCampaignModalState(opportunityCardId, opportunityToCampaignMap);
  // The campaigns section would send anyone else back.
  if (modal.isCampaignLaunched && canManageCampaigns) {
    // These campaigns are read-only, so the link leads to their place in the list instead of the editor.
    const path = `${hasSmartCampaigns() ? campaignsSmart : campaignsAll}#${modal.launchedCampaignGreetingId}`;
    return (
      <Button kind="secondary" size="sm" onClick={() => void navigate(path)}>
        {strings.secondaryCta}
      </Button>
    );
  }
  return (
    <Button kind="primary" size="sm" disabled={modal.previewDisabled} onClick={modal.openCampaignModal}>
      {canManageCampaigns ? strings.narrowedPrimaryCta : strings.permissionCta}
    </Button>
  );
}
