/*
 * Offers a starter to an agent that has no custom skills, with some suggestions as examples, and
 * passes what is submitted to the skill builder.
 */
import { useOpenSkillBuilder } from "@/playbook/builder/entry/use-open-skill-builder";
import { SkillStarter } from "@/playbook/starter/SkillStarter";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { SKILL_SUGGESTIONS } from "../prompt-box/skill-suggestions";

/**
 * Built once when the module loads, from at most five suggestions. Equal labels would give two
 * examples the same id.
 */
const EXAMPLES = SKILL_SUGGESTIONS.slice(0, 5).map(({ label, prompt, icon }) => ({
  id: label,
  title: label,
  prompt,
  icon: icon.source,
  apps: [],
}));

/** Helps to create an agent's first custom skill. */
export function FirstSkill() {
  const openSkillBuilder = useOpenSkillBuilder({ hasCustomSkills: false });
  return (
    <SkillStarter
      skillKind={SkillModeKind.AiAgent}
      ariaLabel="Create your first skill"
      heading="Teach your AI Agent a new skill."
      examples={EXAMPLES}
      onSubmit={openSkillBuilder}
    />
  );
}
