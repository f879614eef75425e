/*
 * Lays out the built-in skills in two groups, conversation and sales. The cards look after their
 * own switches; this component decides which cards appear and turns a click into a request to open
 * a settings dialog. Two sales cards are conditional: order status depends on a permission,
 * upselling on an environment flag.
 */
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useGetOrderStatusBadge } from "../navigation/use-get-order-status-badge";
import { BuiltInSkillCard } from "./built-in/BuiltInSkillCard";
import {
  CONVERSATION_SKILLS,
  DISCOUNT_SKILL,
  ORDER_STATUS_SKILL,
  PRODUCT_CATALOG_SKILL,
  UPSELL_SKILL,
} from "./built-in/built-in-skills";
import { ProductCatalogSkillCard } from "./built-in/ProductCatalogSkillCard";
import { UpsellSkillCard } from "./built-in/UpsellSkillCard";
import { SkillGrid } from "./SkillGrid";
import { type SkillModal, UPSELL_CART } from "./skill-modals";

interface BuiltInSkillsProps {
  /** The viewer may only read. */
  disabled: boolean;
  /**
   * Gets the id of the dialog to open, which SkillSettingsDialog maps to a component.
   */
  onOpen: (skill: SkillModal) => void;
}

export function BuiltInSkills({ disabled, onOpen }: BuiltInSkillsProps) {
  const hasOrderStatus = usePermission(Permission.AccessToZideVazOnly);
  // SkillSettingsDialog checks the same flag, so the card and its dialog are switched off
  // together. A change to one condition needs the same change in the other.
  const hasUpselling = useEnvironmentFlag(EnvironmentFlag.UpsellSkillSettings);
  const { shouldShowBadge, dismiss } = useGetOrderStatusBadge();
  // Takes the skill now and returns the handler for later. Calling onOpen(skill) directly in the
  // markup would open the dialog during render.
  const open = (skill: SkillModal) => () => onOpen(skill);
  return (
    <>
      <SkillGrid title="Conversation skills">
        {CONVERSATION_SKILLS.map((skill) => (
          <BuiltInSkillCard key={skill.id} {...{ skill, disabled }} onOpen={open(skill.id)} />
        ))}
      </SkillGrid>
      <SkillGrid title="Sales skills">
        <ProductCatalogSkillCard
          skill={PRODUCT_CATALOG_SKILL}
          disabled={disabled}
          onOpen={open(PRODUCT_CATALOG_SKILL.id)}
        />
        {hasOrderStatus && (
          <BuiltInSkillCard
            skill={ORDER_STATUS_SKILL}
            disabled={disabled}
            isNew={shouldShowBadge}
            onOpen={() => {
              // The badge is dismissed as the settings open. BuiltInSkillCard drops this handler
              // for a read-only viewer, so such a viewer doesn't dismiss the badge here.
              dismiss();
              onOpen(AiAgentSkillSlug.GetOrderStatus);
            }}
          />
        )}
        <BuiltInSkillCard skill={DISCOUNT_SKILL} disabled={disabled} onOpen={open(DISCOUNT_SKILL.id)} />
        {hasUpselling && <UpsellSkillCard skill={UPSELL_SKILL} disabled={disabled} onOpen={open(UPSELL_CART)} />}
      </SkillGrid>
    </>
  );
}
