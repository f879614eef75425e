/*
 * Shows one template as a card with a live preview, a caption and a drawer with details. The whole
 * card is a single control: the preview and the drawer are inert, so the "Start editing" button is
 * only a picture of the action, and a click on it counts as one on the card.
 */
import { useMemo } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { CampaignPreview } from "../preview/CampaignPreview";
import { buildTemplatePreviewCampaign } from "./build-campaign";
import type { CampaignTemplate } from "./campaign-template.types";
import { ShopifyTag } from "./ShopifyTag";
import styles from "./TemplateCard.module.css";

/**
 * Has to match the data attribute on the card's root, because the masonry grid is given this
 * selector for its cards.
 */
export const TEMPLATE_CARD_SELECTOR = "[data-template-card]";

/**
 * Used for fluid cards only; fixed ones pass no height to the preview.
 */
const FLUID_PREVIEW_HEIGHT = 360;

interface TemplateCardProps {
  template: CampaignTemplate;
  groupId: string;
  onSelect: () => void;
  /** As high as its preview, for a masonry grid. */
  isFluid?: boolean;
}

export function TemplateCard({ template, groupId, onSelect, isFluid = false }: TemplateCardProps) {
  // Keeps the same campaign object for the preview until the template or the team changes.
  const campaign = useMemo(() => buildTemplatePreviewCampaign(template, groupId), [template, groupId]);
  // isShopifyOnly is a numeric flag, hence the comparison with 1 below. The tag is limited to
  // fixed cards.
  const { id, name, shortDescription, isShopifyOnly } = template;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a button element can't hold the preview's blocks.
    <div
      role="button"
      tabIndex={0}
      id={isFluid ? id : undefined}
      data-template-card
      aria-label={name}
      aria-description={shortDescription}
      className={classNames(styles.card, isFluid ? styles["card--fluid"] : styles["card--fixed"])}
      onClick={onSelect}
      onKeyDown={(event) => {
        // A div doesn't turn these keys into a click as a button would. Preventing the default
        // also stops Space from scrolling the page.
        if (event.key !== "Enter" && event.key !== " ") return;
        event.preventDefault();
        onSelect();
      }}
    >
      <div className={styles.stage} inert>
        <div className={styles.preview}>
          <CampaignPreview
            campaign={campaign}
            height={isFluid ? FLUID_PREVIEW_HEIGHT : undefined}
            isTemplatePreview
            hasAssistantPill={isFluid}
          />
        </div>
      </div>
      <div className={styles.caption}>
        {isShopifyOnly === 1 && !isFluid && <ShopifyTag />}
        <Text semiBold>{name}</Text>
      </div>
      <div className={styles.drawer} inert>
        <Text semiBold>{name}</Text>
        <Text size="sm" className={styles.description}>
          {shortDescription}
        </Text>
        <Button kind="primary" size="xs" tabIndex={-1}>
          Start editing
        </Button>
      </div>
    </div>
  );
}
