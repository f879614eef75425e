/*
 * Layers an opportunity's example images behind an animated campaign message. When personalized
 * examples are on, the chosen variant supplies the visible image and the message title; otherwise
 * no image is marked visible and the campaign's own message shows.
 */
import { classNames } from "@/design-system/class-names";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "../../model/campaign.types";
import { getOpportunityPreviewImageUrl, opportunityPreviews } from "../../opportunities/opportunity-previews";
import { AI_AGENT_LABEL, type ShoppingOpportunityId } from "../../opportunities/shopping-opportunities";
import { AnimatedCampaignPreview } from "./AnimatedCampaignPreview";
import styles from "./preview.module.css";

/**
 * The text doubles as `postback_id`, which the campaign preview uses as the React key, so the
 * texts must differ.
 */
const PERSONALIZED_BUTTONS = ["Yes, please", "I have a question"].map(
  (text): GreetingButton => ({ postback_id: text, text, value: text, type: "message", role: "default" }),
);

interface RecommendedCampaignPreviewProps {
  /** Without it there are no examples of personalized messages. */
  shoppingOpportunityId: ShoppingOpportunityId | undefined;
  campaign: Campaign;
  showPersonalized: boolean;
  /**
   * An index outside the list falls back to the first variant: with three variants, 3 shows
   * variant 0.
   */
  variantIndex: number;
  size?: "default" | "compact";
}

/** Fills its positioned parent with the campaign, or with what an AI agent might write on an example page. */
export function RecommendedCampaignPreview(props: RecommendedCampaignPreviewProps) {
  const { shoppingOpportunityId: id, campaign, showPersonalized, variantIndex, size = "default" } = props;
  // Without an id the list is empty, so `current` stays undefined even when `showPersonalized` is
  // true.
  const variants = id ? opportunityPreviews[id] : [];
  // With an id, the campaign is passed on as a non-AI one. A current variant's override switches
  // that back, so the assistant label appears only with an example.
  const current = showPersonalized ? (variants[variantIndex] ?? variants[0]) : undefined;
  return (
    <div className={classNames(styles.stage, size === "compact" && styles["stage--compact"])}>
      {variants.map((variant) => (
        <img
          key={variant.title}
          src={getOpportunityPreviewImageUrl(variant.imageFile)}
          alt=""
          className={classNames(styles.layer, variant === current && styles["layer--visible"])}
        />
      ))}
      <AnimatedCampaignPreview
        campaign={id ? { ...campaign, isAiCampaign: false } : campaign}
        personalizedPreviewOverride={current && { title: current.title, buttons: PERSONALIZED_BUTTONS }}
        pillOverride={current && AI_AGENT_LABEL}
        animationVariant={current ? "enhanced" : "simple"}
      />
    </div>
  );
}
