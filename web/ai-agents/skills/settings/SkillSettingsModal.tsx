/*
 * Wraps FormModal for skills whose dialog brings its own form. On submit, the edited values and
 * those the form opened with both pass through toSkill, so saveSkill receives two skills of the
 * same shape.
 */
import type { ReactNode } from "react";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import type { AiAgentRecord, AiAgentSkill } from "@/services/ai-agents/ai-agents.types";
import { useSaveSkill } from "../use-update-ai-agent-skill";
import type { SkillValues } from "./SkillForm";

interface SkillSettingsModalProps<Values extends SkillValues> {
  title: string;
  form: SchemaForm<Values, Values>;
  submitDisabled?: boolean;
  /**
   * Runs twice for each submit, so it should do nothing but convert.
   */
  toSkill: (values: Values) => AiAgentSkill;
  /**
   * Called with the agent that the save returned; a rejected save skips it.
   */
  onSaved: (agent: AiAgentRecord) => void;
  onClose: () => void;
  children: ReactNode;
}

/** The dialog of a built-in skill. */
export function SkillSettingsModal<Values extends SkillValues>({
  toSkill,
  onSaved,
  ...modal
}: SkillSettingsModalProps<Values>) {
  const saveSkill = useSaveSkill();
  return (
    <FormModal
      {...modal}
      submitLabel="Save changes"
      successMessage="Skill saved."
      errorMessage="Couldn't save skill."
      onSubmit={async (values, opened) => onSaved(await saveSkill(toSkill(values), toSkill(opened)))}
    />
  );
}
