import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { AppPaths } from "@/foundation/paths/location-paths";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { FrameLink } from "@/routing/FrameLink";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { ecommerceStatusQuery } from "@/services/store-orders/use-sales-tracking";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { useInboxNavigation } from "../use-inbox-navigation-state";

const { solved, sold } = AppPaths.aiAgents;

/** The AI agents' closed chats, by outcome. The plain form has neither "Sold" nor prefetching. */
export function AiAgentsOutcomeItems({ isPlain }: { isPlain: boolean }) {
  const { isAiAgentPageActive } = useInboxNavigation();
  const solvedLink = useInboxNavigationStore((state) => state.lastInboxSearchPath.aiAgentsSolved) ?? solved;
  const isSoldForAll = useEnvironmentFlag(EnvironmentFlag.SoldForAllOrganizations);
  const hasStore = ecommerceStatusQuery.useQuery(undefined, { enabled: !isPlain && !isSoldForAll }).data?.enabled;
  return (
    <>
      <SideNavigationItem
        as={FrameLink}
        to={solvedLink}
        prefetch={isPlain ? "none" : "intent"}
        label="Solved"
        leftNode={{ kind: "icon", source: CheckCircle }}
        active={isAiAgentPageActive(solved)}
      />
      {!isPlain && (isSoldForAll || hasStore) && (
        <SideNavigationItem
          as={FrameLink}
          to={sold}
          prefetch="intent"
          label="Sold"
          leftNode={{ kind: "icon", source: ShoppingCart }}
          active={isAiAgentPageActive(sold)}
        />
      )}
    </>
  );
}
