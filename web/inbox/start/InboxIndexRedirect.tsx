import { Navigate, useLocation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { chooseFirstInboxSectionPath } from "@/routing/landing/first-inbox-section";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { mergeSearchParams, resolveRememberedInboxPath } from "./resolve-remembered-path";

/** Leads back to where the agent was in the inbox, else to its first section. */
export function InboxIndexRedirect() {
  const { search } = useLocation();
  const { resolver } = usePermissionResolver();
  const firstSectionPath = chooseFirstInboxSectionPath({
    hasActiveAccessToTicketing: resolver(Permission.TicketingModuleAccess),
    hasQuintaroAccess: resolver(Permission.MessagingModuleAccess),
    sectionsOrder: useInboxNavigationStore.getState().sectionsOrder,
  });
  const remembered = useSectionNavigationStore.getState().lastPathnameBySection.inbox;
  const target =
    remembered && remembered !== AppPaths.inbox.base ? resolveRememberedInboxPath(remembered) : firstSectionPath;
  return <Navigate to={mergeSearchParams(target, search)} replace />;
}
