import { Navigate, useLocation } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { mergeSearchParams, resolveRememberedInboxPath } from "./resolve-remembered-path";

/** Leads back to where the agent was in the inbox, else to its first list. */
export function InboxIndexRedirect() {
  const { search } = useLocation();
  const remembered = useSectionNavigationStore.getState().lastPathnameBySection.inbox;
  const target =
    remembered && remembered !== AppPaths.inbox.base ? resolveRememberedInboxPath(remembered) : ALL_CHATS_PATH;
  return <Navigate to={mergeSearchParams(target, search)} replace />;
}
