/*
 * Lays out template cards in a plain CSS grid or in a masonry grid, with the same render function
 * for both.
 */
import { type ColumnBreakpoints, MasonryGrid } from "../grid/MasonryGrid";
import styles from "./CreateCampaignModal.module.css";
import type { CampaignTemplate } from "./campaign-template.types";
import { TEMPLATE_CARD_SELECTOR, TemplateCard } from "./TemplateCard";

const BREAKPOINTS: ColumnBreakpoints = [880, 1180, 1480];

interface TemplatesGridProps {
  templates: readonly CampaignTemplate[];
  groupId: string;
  onTemplateSelect: (template: CampaignTemplate) => void;
  isMasonry?: boolean;
}

export function TemplatesGrid({ templates, groupId, onTemplateSelect, isMasonry = false }: TemplatesGridProps) {
  // The card's fluid form follows the layout, so masonry cards take the height of their preview.
  // The key belongs here because the plain grid maps over this function directly.
  const renderCard = (template: CampaignTemplate) => (
    <TemplateCard
      key={template.id}
      template={template}
      groupId={groupId}
      isFluid={isMasonry}
      onSelect={() => onTemplateSelect(template)}
    />
  );
  if (!isMasonry) return <div className={styles.grid}>{templates.map(renderCard)}</div>;
  return (
    <MasonryGrid
      items={templates}
      breakpoints={BREAKPOINTS}
      cardSelector={TEMPLATE_CARD_SELECTOR}
      renderCard={renderCard}
    />
  );
}
