import { useLocation } from "react-router";
import { useOpenSkill } from "@/playbook/navigation/use-open-skill";
import { track } from "@/services/analytics/analytics.instance";

/** Returns a function that leaves the ticket for a skill, or for one of its runs. Its back link returns here. */
export function useOpenTicketSkill(onLeave: () => void) {
  const { pathname, search } = useLocation();
  const openSkill = useOpenSkill();
  return (skillId: string, executionId?: string): void => {
    onLeave();
    if (!executionId) {
      track().customSkillDetailsClicked({
        skill_id: skillId,
        entry_point: "header_preview",
        conversation_type: "ticket",
      });
    }
    openSkill(skillId, { path: executionId && `executions/${executionId}`, from: pathname + search });
  };
}
