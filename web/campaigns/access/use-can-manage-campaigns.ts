import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

function useCanManage(mayAgentsManage: boolean): boolean {
  const { resolver: has } = usePermissionResolver();
  return has(Permission.ManageAllGreetings) || (has(Permission.ManageGreetings) && mayAgentsManage);
}

/** Doesn't wait for the feature flag, so it may be false at first for a plain agent. */
export const useCanManageCampaigns = (): boolean =>
  useCanManage(featureQuery.useQuery(FeatureFlag.AgentManageCampaigns).data ?? false);

/** Suspends until the result is certain. For routes, which redirect when it is false. */
export const useCanManageCampaignsSuspense = (): boolean =>
  useCanManage(featureQuery.useSuspenseQuery(FeatureFlag.AgentManageCampaigns).data);
