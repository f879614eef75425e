import type { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { useAiAgentSkill } from "../../skills/use-ai-agent-skill";
import { useUpdateAiAgentSkill } from "../../skills/use-update-ai-agent-skill";
import { useProfileAgent } from "../use-profile-agent";

interface ProfileSkillOptions {
  slug: AiAgentSkillSlug;
  /** Reports the new state to analytics. */
  trackEnabledChange: (isEnabled: boolean) => void;
  onSettingsSaved?: () => void;
}

/** One built-in skill of the open agent. Its saves go out one at a time. */
export function useProfileSkill({ slug, trackEnabledChange, onSettingsSaved }: ProfileSkillOptions) {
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
          onSuccess({ skills }) {
            const saved = skills[slug]?.enabled;
            if (saved !== undefined && saved !== skill.enabled) trackEnabledChange(saved);
          },
        },
      );
    },
    saveSettings(settings: Record<string, unknown>) {
      if (canSave) updateAiAgentSkill({ ...skill, settings }, { onSuccess: onSettingsSaved });
    },
  };
}
