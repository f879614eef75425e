import { EXTERNAL_ACCOUNT_PARAM } from "@/foundation/paths/onboarding-paths";
import { useRouterState } from "@/routing/use-router-state";

/** The account through which a store has just been connected; null unless the URL names one. */
export const useReconnectedAccountId = (): string | null => {
  const search = useRouterState(({ location }) => location.search);
  return new URLSearchParams(search).get(EXTERNAL_ACCOUNT_PARAM);
};

export const useWidgetReconnectCondition = (): boolean => useReconnectedAccountId() !== null;
