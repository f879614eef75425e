import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useSkillModalParam } from "../skills/use-skill-modal-param";

/** The settings dialog of a built-in skill, which the page renders and its sections open. */
export const useSkillSettings = () =>
  useSkillModalParam({
    canOpen: useCanManageAiAgents(),
    hasAccessToZideVazOnly: usePermission(Permission.AccessToZideVazOnly),
  });
