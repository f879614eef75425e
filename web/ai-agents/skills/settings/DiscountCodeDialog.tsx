import { Text } from "@/design-system/text/Text";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { DiscountFields, toDiscountSkill, useDiscountForm } from "./DiscountFields";
import { SkillActiveField } from "./SkillForm";
import { SkillSettingsModal } from "./SkillSettingsModal";

export function DiscountCodeDialog({ onClose }: { onClose: () => void }) {
  const form = useDiscountForm();
  return (
    <SkillSettingsModal
      title="Offer discount code"
      form={form}
      toSkill={toDiscountSkill}
      onSaved={({ skills }) =>
        track().aiAgentSkillDiscountCodeToggled({
          toggle: skills[AiAgentSkillSlug.DiscountCode]?.enabled ? "on" : "off",
        })
      }
      onClose={onClose}
    >
      <Text as="div">Share a discount code when a customer asks for one.</Text>
      <SkillActiveField form={form} />
      <DiscountFields form={form} />
    </SkillSettingsModal>
  );
}
