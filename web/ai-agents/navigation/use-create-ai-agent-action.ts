import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useAutomationsStore } from "@/stores/automations";

export function openCreateAiAgentModal(): void {
  track().createAiAgentClicked();
  useAutomationsStore.getState().aiAgents.openModal({ type: "create" });
}

/** Opens the dialog that creates an AI agent; null for those who may not. */
export function useCreateAiAgentAction(): (() => void) | null {
  const { resolver } = usePermissionResolver();
  return resolver(Permission.MessagingModuleAccess) && resolver(Permission.ManageAiAgents)
    ? openCreateAiAgentModal
    : null;
}
