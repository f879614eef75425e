/*
 * Redirects from the bare inbox path to the last inbox path stored, or to the first section the
 * agent can open, and carries the current query string along.
 */
import { useLocation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { chooseFirstInboxSectionPath, useInboxAccess } from "@/routing/landing/first-inbox-section";
import { Redirect } from "@/routing/Redirect";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { mergeSearchParams, resolveRememberedInboxPath } from "./resolve-remembered-path";

/** Leads back to where the agent was in the inbox, else to its first section. */
export function InboxIndexRedirect() {
  const { search } = useLocation();
  const firstSectionPath = chooseFirstInboxSectionPath({
    ...useInboxAccess(),
    sectionsOrder: useInboxNavigationStore.getState().sectionsOrder,
  });
  // Read once through `getState`, without subscribing, since the component leaves as soon as it
  // has rendered.
  const remembered = useSectionNavigationStore.getState().lastPathnameBySection.inbox;
  // The base path itself is excluded, because redirecting to it would lead straight back here.
  const target =
    remembered && remembered !== AppPaths.inbox.base ? resolveRememberedInboxPath(remembered) : firstSectionPath;
  return <Redirect to={mergeSearchParams(target, search)} />;
}
