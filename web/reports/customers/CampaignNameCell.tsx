/*
 * Shows a campaign's name with a preview on hover, and makes it a link to the edit page for users
 * who may edit the campaign. The greeting is converted with toCampaign, and the preview and the
 * permission checks both work on the result.
 */
import { Link } from "react-router";
import { useCampaignGroupAccess } from "@/campaigns/access/use-campaign-group-access";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { getCampaignEditPath } from "@/campaigns/campaign-paths";
import { isCampaignReadOnly } from "@/campaigns/model/campaign-status";
import { toCampaign } from "@/campaigns/model/greeting-serialization";
import { CampaignPreview } from "@/campaigns/preview/CampaignPreview";
import { HoverPreview } from "@/design-system/hover-preview/HoverPreview";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Edit } from "@/icons/lib/Edit";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import styles from "./CampaignNameCell.module.css";

/** A campaign in a report's table. A deleted one has only its name. */
export function CampaignNameCell({ name, greeting }: { name: string; greeting: Greeting | undefined }) {
  // Both hooks have to run before the early return, because React needs the same hooks in the same
  // order even if the greeting appears or disappears between renders.
  const canManageCampaigns = useCanManageCampaigns();
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  if (!greeting) return <OverflowTooltipText text={name} />;
  const campaign = toCampaign(greeting);
  // All three must hold: the user may manage campaigns, may manage this campaign's group, and the
  // campaign isn't read-only. Otherwise the plain name triggers the preview.
  const canEdit = canManageCampaigns && canManageCampaignGroup(campaign.groupId) && !isCampaignReadOnly(campaign);
  const link = (
    <Link to={getCampaignEditPath(greeting.id)} className={styles.link}>
      <span className={styles.name}>{name}</span>
      <Icon source={Edit} size="small" />
    </Link>
  );
  return (
    <HoverPreview
      placement="right"
      offsetSize={12}
      aria-label={`Preview of ${name}`}
      triggerRenderer={canEdit ? link : name}
    >
      <div className={styles.preview}>
        <Text as="div" bold>
          {name}
        </Text>
        <CampaignPreview campaign={campaign} height={280} />
      </div>
    </HoverPreview>
  );
}
