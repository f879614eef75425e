/*
 * Fills a pill's popover with a preview of the recommended campaign, its status, the live count
 * and a button that opens the campaign modal. Two separate lookups feed it: the status is worked
 * out from the campaign map and the loaded greetings, while the template and the launched flag
 * come from the modal's state. The button hands over to that modal, so nothing is launched from
 * here directly.
 */
import { useGreetings } from "@/campaigns/data/use-campaigns";
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { RecommendedCampaignPreview } from "@/campaigns/recommended/preview/RecommendedCampaignPreview";
import { DEFAULT_GROUP_ID } from "@/campaigns/recommended/recommended-greetings";
import { buildTemplatePreviewCampaign } from "@/campaigns/templates/build-campaign";
import { Button } from "@/design-system/button/Button";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { getOpportunityCampaignStatus, useRecommendedCampaignModalState } from "../campaign-modal";
import { OpportunityPanelStrings as strings } from "../opportunity-panel-strings";
import { LiveMatchingCount } from "./LiveMatchingCount";
import styles from "./pills.module.css";

/**
 * Indexed by `campaignStatus`, so a new status needs an entry here.
 */
const STATUS_KINDS = { Ongoing: "success", Scheduled: "info", Inactive: "default" } as const;

interface SummaryProps {
  opportunityId: ShoppingOpportunityId;
  map: OpportunityCampaignMap;
  /**
   * Changes only the button's label. The modal can be opened either way.
   */
  canManageCampaigns: boolean;
  onClose: () => void;
}

export function RecommendedCampaignSummary({ opportunityId: id, map, canManageCampaigns, onClose }: SummaryProps) {
  // Until there are greetings, an empty list is passed. The tag appears only when the result is
  // `matched`.
  const status = getOpportunityCampaignStatus(id, map, useGreetings() ?? []);
  const {
    recommendedCampaignTemplate: template,
    isCampaignLaunched,
    openCampaignModal,
  } = useRecommendedCampaignModalState(id, map);
  const { label, signal } = opportunityPresentation[id];
  // Used only for those who can manage campaigns. Someone who can't sees the preview label, even
  // on the secondary button of a launched campaign.
  const manageLabel = isCampaignLaunched ? strings.inspectCta : strings.primaryCta;
  return (
    <div className={styles.summary}>
      <div className={styles.summary__preview}>
        {template && (
          <RecommendedCampaignPreview
            size="compact"
            shoppingOpportunityId={id}
            campaign={buildTemplatePreviewCampaign(template, DEFAULT_GROUP_ID)}
            showPersonalized={false}
            variantIndex={0}
          />
        )}
      </div>
      <div className={styles.row}>
        <Text as="span" semiBold>
          {label}
        </Text>
        {status.matched && (
          <Tag size="sm" kind={STATUS_KINDS[status.campaignStatus]}>
            {status.campaignStatus}
          </Tag>
        )}
      </div>
      <LiveMatchingCount shoppingOpportunityId={id} signal={signal} />
      <Button
        kind={isCampaignLaunched ? "secondary" : "primary"}
        fullWidth
        onClick={() => {
          // In `OpportunityPillPopover` this requests "closed" and not "closed-by-hover", so
          // `returnFocus` stays on. It also drops a hover timer that is still running.
          onClose();
          openCampaignModal();
        }}
      >
        {canManageCampaigns ? manageLabel : strings.permissionCta}
      </Button>
    </div>
  );
}
