/*
 * Draws the API access tab bar from the shared tab list, cut down to what the user has access to,
 * and reports the opened tab to analytics.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { Badge } from "@/design-system/badge/Badge";
import { Tabs } from "@/design-system/tabs/Tabs";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { useLinkProps } from "@/routing/use-link-props";
import { track } from "@/services/analytics/analytics.instance";
import { API_ACCESS_TABS, ApiAccessTabId, useApiAccessTabAccess } from "./api-access-tabs";
import { useCurrentApiAccessTab } from "./use-api-access-element-tracking";
import { useTabsWithIncompatibleScopes } from "./use-unsupported-scopes";

/** The tabs that the user may open. Those that need attention have a badge. */
export function ApiAccessTabs() {
  const { pathname } = useLocation();
  const access = useApiAccessTabAccess();
  const getLinkProps = useLinkProps();
  // The legacy webhooks entry can be fixed, because a badge is drawn only for tabs that pass the
  // access filter below.
  const hasAlert: Partial<Record<ApiAccessTabId, boolean>> = {
    ...useTabsWithIncompatibleScopes(),
    [ApiAccessTabId.LEGACY_WEBHOOKS]: true,
  };
  const tabs = API_ACCESS_TABS.filter(({ id }) => access[id]);
  // A path outside these tabs selects the first one. With no tab left this is undefined, hence the
  // optional access further down.
  const selected = tabs.find(({ path }) => isAtOrBelow(pathname, path)) ?? tabs[0];

  const currentTab = useCurrentApiAccessTab();
  // Depends on the tab and not the path, so moving about within one tab isn't reported again.
  useEffect(() => {
    if (currentTab) track().apiAccessTabOpened({ tab: currentTab });
  }, [currentTab]);

  return (
    <Tabs
      items={tabs.map(({ id, label, path }) => ({
        ...getLinkProps(path),
        key: id,
        label,
        selected: id === selected?.id,
        suffix: hasAlert[id] && <Badge variant="alert" size="sm" aria-hidden />,
      }))}
    />
  );
}
