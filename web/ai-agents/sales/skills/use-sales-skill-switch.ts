/*
 * Gives a card its on/off switch for a skill kept on the agent. The hook finds the skill's current
 * state, and changeEnabled patches the agent with only the flag changed, then reports the outcome
 * in a toast.
 */
import { useParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { patchSalesAdvisorSkillsExclusive } from "@/services/upsell/patch-sales-advisor-skills-exclusive";
import { useSalesAdvisor } from "@/services/upsell/use-sales-advisor";
import { isSkillComplete } from "../../skills/built-in/built-in-skills";
import type { UPSELL_CART } from "../../skills/skill-modals";
import { describeSwitch } from "../../skills/skill-texts";
import { trackSkillToggle } from "../../skills/track-skill-toggle";
import { useAiAgentSkill } from "../../skills/use-ai-agent-skill";
import type { SalesSkillId } from "./sales-skills";

/**
 * Upselling is left out because its status lives in the sales settings, not among the agent's
 * skills.
 */
type SwitchableSkillId = Exclude<SalesSkillId, typeof UPSELL_CART>;

/** Turns a sales skill of the route's agent on or off, with its settings as they are. */
export function useSalesSkillSwitch(skillId: SwitchableSkillId) {
  const { agentId = "" } = useParams();
  const ownSkill = useAiAgentSkill(skillId);
  const { resolved, salesAdvisor, shopifySalesAdvisor } = useSalesAdvisor(agentId);
  const isAdvisor = skillId === AiAgentSkillSlug.ShopifySalesAdvisor;
  // Two skills can recommend products, and resolved holds the one that counts. Its slug may
  // therefore differ from skillId.
  const skill = isAdvisor ? resolved.skill : ownSkill;
  const { mutate, isPending } = usePatchAiAgent();

  function changeEnabled(enabled: boolean): void {
    // Drops a second click while the first change is still on its way.
    if (isPending) return;
    // The advisor's patch is built from both product skills. For another skill the patch has a
    // single key, such as "discount-code", with the settings copied along.
    const skills = isAdvisor
      ? patchSalesAdvisorSkillsExclusive({
          target: { slug: resolved.slug },
          enabled,
          salesAdvisor,
          shopifySalesAdvisor,
        })
      : { [skillId]: { ...skill, enabled } };
    mutate(
      { data: { id: agentId, skills } },
      {
        // Tracked only after success, so failed attempts aren't counted as switches.
        onSuccess() {
          showToast({ kind: "success", content: describeSwitch(enabled) });
          trackSkillToggle(skillId, enabled);
        },
        onError: () => void showToast({ kind: "error", content: "Couldn't save skill." }),
      },
    );
  }
  return { isComplete: isSkillComplete(skill), isPending, changeEnabled };
}
