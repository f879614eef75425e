/*
 * Connects a skill card to one stored skill of the agent. The slug finds the skill, the switch
 * saves a full copy of it with only the enabled state changed, and the response drives the
 * tracking and the toast.
 */
import { showToast } from "@/design-system/toast/toasts";
import type { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { SkillCard } from "../SkillCard";
import { describeSwitch } from "../skill-texts";
import { trackSkillToggle } from "../track-skill-toggle";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import { useUpdateAiAgentSkill } from "../use-update-ai-agent-skill";
import { type BuiltInSkillDefinition, isSkillComplete } from "./built-in-skills";

export interface BuiltInSkillCardProps<Definition = BuiltInSkillDefinition> {
  skill: Definition;
  /** The viewer may only read. */
  disabled: boolean;
  onOpen: () => void;
}

/**
 * Narrows the id to a real skill slug, since the card looks the skill up by it; UPSELL_CART is
 * thereby ruled out.
 */
interface Props extends BuiltInSkillCardProps<BuiltInSkillDefinition<AiAgentSkillSlug>> {
  isNew?: boolean;
}

export function BuiltInSkillCard({ skill: { id: slug, name, ...texts }, disabled, isNew, onOpen }: Props) {
  const skill = useAiAgentSkill(slug);
  const { updateAiAgentSkill, isPending } = useUpdateAiAgentSkill({
    showSuccessToast: false,
    // Reads the state from the saved skills, not from the click, so the message matches what was
    // stored. A skill absent from the response counts as off.
    onSuccess({ skills }) {
      const isOn = skills[slug]?.enabled ?? false;
      trackSkillToggle(slug, isOn);
      showToast({ kind: "success", content: describeSwitch(isOn) });
    },
  });
  // Incomplete settings block only switching on. A discount skill with a blank name can still be
  // switched off, but then stays locked until the name is filled in.
  const setupRequired = !skill.enabled && !isSkillComplete(skill);
  return (
    <SkillCard
      {...texts}
      {...{ disabled, isNew, setupRequired }}
      title={name}
      enabled={skill.enabled}
      isLoading={isPending}
      onEnabledChange={(enabled) => updateAiAgentSkill({ ...skill, enabled })}
      onOpen={disabled ? undefined : onOpen}
    />
  );
}
