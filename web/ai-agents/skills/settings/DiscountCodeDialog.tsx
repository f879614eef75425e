/*
 * Shows the dialog for the discount code skill, joining the shared discount form and its
 * conversion to a skill with the settings modal.
 */
import { Text } from "@/design-system/text/Text";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { trackSkillToggle } from "../track-skill-toggle";
import { DiscountFields, toDiscountSkill, useDiscountForm } from "./DiscountFields";
import { SkillActiveField } from "./SkillForm";
import { SkillSettingsModal } from "./SkillSettingsModal";

/**
 * Picks the skill out of the saved result for tracking, where a missing one counts as off.
 */
const slug = AiAgentSkillSlug.DiscountCode;

export function DiscountCodeDialog({ onClose }: { onClose: () => void }) {
  // The modal, the switch and the discount fields all get this one form, so they edit and save the
  // same values.
  const form = useDiscountForm();
  return (
    <SkillSettingsModal
      title="Offer discount code"
      form={form}
      toSkill={toDiscountSkill}
      onSaved={({ skills }) => trackSkillToggle(slug, skills[slug]?.enabled ?? false)}
      onClose={onClose}
    >
      <Text as="div">Share a discount code when a customer asks for one.</Text>
      <SkillActiveField form={form} />
      <DiscountFields form={form} />
    </SkillSettingsModal>
  );
}
