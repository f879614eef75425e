/*
 * Joins the stored skill, the viewer's permission and the update call for one slug. Both ways to
 * save send the whole skill with one part replaced, and both do nothing while a save is pending or
 * when the viewer can't manage agents.
 */
import type { AiAgentSkill, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { trackSkillToggle } from "../../skills/track-skill-toggle";
import { useAiAgentSkill } from "../../skills/use-ai-agent-skill";
import { useUpdateAiAgentSkill } from "../../skills/use-update-ai-agent-skill";
import { useProfileAgent } from "../use-profile-agent";

interface ProfileSkillOptions {
  slug: AiAgentSkillSlug;
  onSettingsSaved?: () => void;
}

/** One built-in skill of the open agent. Its saves go out one at a time. */
export function useProfileSkill({ slug, onSettingsSaved }: ProfileSkillOptions) {
  const { canManage } = useProfileAgent();
  const skill = useAiAgentSkill(slug);
  const { updateAiAgentSkill, isPending } = useUpdateAiAgentSkill();
  const canSave = canManage && !isPending;

  return {
    skill,
    canManage,
    isPending,
    changeEnabled(enabled: boolean) {
      if (!canSave || enabled === skill.enabled) return;
      updateAiAgentSkill(
        { ...skill, enabled },
        {
          // Tracks what the response says, compared with the value before the click. If the skill
          // was off and comes back off, nothing is tracked.
          onSuccess({ skills }) {
            const saved = skills[slug]?.enabled;
            if (saved !== undefined && saved !== skill.enabled) trackSkillToggle(slug, saved);
          },
        },
      );
    },
    // `opened` is laid over the current skill to describe the state the editor started from, and
    // goes along with the new settings.
    saveSettings({ settings }: Partial<AiAgentSkill>, opened: Partial<AiAgentSkill>) {
      if (canSave)
        updateAiAgentSkill({ ...skill, settings }, { opened: { ...skill, ...opened }, onSuccess: onSettingsSaved });
    },
  };
}
