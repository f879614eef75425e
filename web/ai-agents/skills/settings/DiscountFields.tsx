/*
 * Defines how the discount code skill is edited and checked. useDiscountForm fills a form from the
 * stored skill, DiscountFields edits its two texts, and toDiscountSkill turns the form's values
 * back into a skill to store. While the user types, the fields also switch the skill on once both
 * texts are filled in.
 */
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { type SchemaForm, useSchemaForm } from "@/design-system/form/use-schema-form";
import { type AiAgentSkill, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { useAiAgentSkill } from "../use-ai-agent-skill";

const slug = AiAgentSkillSlug.DiscountCode;

/** A skill that is off may be saved half filled. */
const schema = z
  .object({ enabled: z.boolean(), name: z.string().trim(), description: z.string().trim() })
  .superRefine(({ enabled, name, description }, context) => {
    if (!enabled) return;
    if (!name) context.addIssue({ code: "custom", path: ["name"], message: "Enter the discount code" });
    if (!description) context.addIssue({ code: "custom", path: ["description"], message: "Describe the discount" });
  });
type DiscountValues = z.infer<typeof schema>;

/**
 * Whatever isn't `enabled` becomes the settings: { enabled: true, name: "A", description: "B" }
 * gives settings { name: "A", description: "B" }.
 */
export const toDiscountSkill = ({ enabled, ...settings }: DiscountValues): AiAgentSkill => ({
  slug,
  enabled,
  settings,
});

export function useDiscountForm() {
  const { enabled, settings = {} } = useAiAgentSkill(slug);
  // A skill without stored settings starts with two empty strings, since the schema takes no
  // undefined.
  const { name = "", description = "" }: { name?: string; description?: string } = settings;
  return useSchemaForm({ schema, saved: { enabled, name, description }, mode: "onChange" });
}

interface DiscountFieldsProps {
  form: SchemaForm<DiscountValues, DiscountValues>;
}

export function DiscountFields({ form }: DiscountFieldsProps) {
  function enableOnceComplete(typed: { name?: string; description?: string }): void {
    // The typed text is laid over the form's values, so the check doesn't depend on whether the
    // form has already taken in this input event.
    const values = { ...form.getValues(), ...typed };
    // Spaces alone don't count, as in the schema. Emptying a field doesn't switch the skill off
    // again; the schema then refuses the empty text.
    if (values.name.trim() && values.description.trim()) form.setValue("enabled", true, { shouldDirty: true });
  }
  return (
    <>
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
    </>
  );
}
