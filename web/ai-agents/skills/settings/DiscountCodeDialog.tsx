import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Text } from "@/design-system/text/Text";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import { SkillActiveField } from "./SkillForm";
import { SkillSettingsModal } from "./SkillSettingsModal";

const slug = AiAgentSkillSlug.DiscountCode;

/** A skill that is off may be saved half filled. */
const schema = z
  .object({ enabled: z.boolean(), name: z.string().trim(), description: z.string().trim() })
  .superRefine(({ enabled, name, description }, context) => {
    if (!enabled) return;
    if (!name) context.addIssue({ code: "custom", path: ["name"], message: "Enter the discount code" });
    if (!description) context.addIssue({ code: "custom", path: ["description"], message: "Describe the discount" });
  });

export function DiscountCodeDialog({ onClose }: { onClose: () => void }) {
  const { enabled, settings = {} } = useAiAgentSkill(slug);
  const { name = "", description = "" }: { name?: string; description?: string } = settings;
  const form = useSchemaForm({ schema, saved: { enabled, name, description }, mode: "onChange" });

  function enableOnceComplete(typed: { name?: string; description?: string }): void {
    const values = { ...form.getValues(), ...typed };
    if (values.name.trim() && values.description.trim()) form.setValue("enabled", true, { shouldDirty: true });
  }

  return (
    <SkillSettingsModal
      title="Offer discount code"
      form={form}
      toSkill={({ enabled: isOn, ...discount }) => ({ slug, enabled: isOn, settings: discount })}
      onSaved={({ skills }) =>
        track().aiAgentSkillDiscountCodeToggled({ toggle: skills[slug]?.enabled ? "on" : "off" })
      }
      onClose={onClose}
    >
      <Text as="p">Share a discount code when a customer asks for one.</Text>
      <SkillActiveField form={form} />
      <TextField
        control={form.control}
        name="name"
        labelText="Discount code"
        placeholder="e.g. SPRINGSALE"
        onInput={({ currentTarget }) => enableOnceComplete({ name: currentTarget.value })}
      />
      <TextField
        control={form.control}
        name="description"
        labelText="Discount description"
        placeholder="e.g. The discount gives 10% off the entire order"
        onInput={({ currentTarget }) => enableOnceComplete({ description: currentTarget.value })}
      />
    </SkillSettingsModal>
  );
}
