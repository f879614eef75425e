/*
 * Tells through a React hook whether managing AI agents is permitted.
 */
import { Permission } from "../../permissions/permissions";
import { usePermission } from "../../permissions/use-permission";

export const useCanManageAiAgents = (): boolean => usePermission(Permission.ManageAiAgents);
