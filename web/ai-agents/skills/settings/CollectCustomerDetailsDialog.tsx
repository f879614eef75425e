/*
 * Shows the dialog that turns the collecting of a customer's name and email on or off. The form
 * starts from the saved state, the modal saves it as a skill, and the toggle is then tracked from
 * the saved result rather than from the form.
 */
import { z } from "zod";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Text } from "@/design-system/text/Text";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { trackSkillToggle } from "../track-skill-toggle";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import { SkillActiveField } from "./SkillForm";
import { SkillSettingsModal } from "./SkillSettingsModal";

const slug = AiAgentSkillSlug.CustomerDataPrechat;
/**
 * The switch is the only value to edit here, so the skill is saved with empty settings.
 */
const schema = z.object({ enabled: z.boolean() });

export function CollectCustomerDetailsDialog({ onClose }: { onClose: () => void }) {
  const { enabled } = useAiAgentSkill(slug);
  const form = useSchemaForm({ schema, saved: { enabled } });
  return (
    <SkillSettingsModal
      title="Collect customer details"
      form={form}
      toSkill={(values) => ({ slug, enabled: values.enabled, settings: {} })}
      onSaved={({ skills }) => trackSkillToggle(slug, skills[slug]?.enabled ?? false)}
      onClose={onClose}
    >
      <Text as="div">
        Ask for the customer's <b>name</b> and <b>email</b> at the start of a chat.
      </Text>
      <SkillActiveField form={form} />
    </SkillSettingsModal>
  );
}
