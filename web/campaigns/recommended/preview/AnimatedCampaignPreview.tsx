import { classNames } from "@/design-system/class-names";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "../../model/campaign.types";
import { CampaignPreview } from "../../preview/CampaignPreview";
import styles from "./preview.module.css";

interface AnimatedCampaignPreviewProps {
  campaign: Campaign;
  /** Replaces the campaign's own message. */
  personalizedPreviewOverride?: { title: string; buttons: GreetingButton[] };
  pillOverride?: string;
  animationVariant: "enhanced" | "simple";
}

/** Fits its parent, and enters anew with each message. Its reply input is only an image, like the rest. */
export function AnimatedCampaignPreview(props: AnimatedCampaignPreviewProps) {
  const { campaign, personalizedPreviewOverride: override, pillOverride, animationVariant } = props;
  const shown: Campaign = override
    ? { ...campaign, isAiCampaign: true, richGreetingData: { template_id: "quick_replies", elements: [override] } }
    : campaign;
  return (
    <div key={override?.title} className={classNames(styles.message, styles[`message--${animationVariant}`])}>
      <CampaignPreview campaign={shown} pillOverride={pillOverride} />
    </div>
  );
}
