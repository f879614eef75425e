/*
 * Renders the API access page: the partner banner, a tab bar and the outlet for the open tab. The
 * client loader waits for the legacy webhooks check first, then the tab bar filters the shared tab
 * list by access, selects by path and reports the opened tab.
 */
import { useEffect } from "react";
import { Outlet, useLocation } from "react-router";
import { Badge } from "@/design-system/badge/Badge";
import { Tabs } from "@/design-system/tabs/Tabs";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { useTabLinkProps } from "@/routing/settings/use-tab-link-props";
import { track } from "@/services/analytics/analytics.instance";
import { hasLegacyWebhooks } from "@/services/configuration/legacy-webhooks/legacy-webhooks.list";
import { IntegrationsPromoBanner } from "../IntegrationsPromoBanner";
import styles from "./ApiAccessPage.module.css";
import { API_ACCESS_TABS, ApiAccessTabId, useApiAccessTabAccess } from "./api-access-tabs";
import { useApiAccessElementTracking, useCurrentApiAccessTab } from "./use-api-access-element-tracking";
import { useTabsWithIncompatibleScopes } from "./use-unsupported-scopes";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * Runs in the browser and holds the page back until the check is done. If that rejects, the
 * exported ErrorBoundary is shown in place of the page.
 */
export async function clientLoader(): Promise<null> {
  await hasLegacyWebhooks();
  return null;
}

function ApiAccessTabs() {
  const { pathname } = useLocation();
  const access = useApiAccessTabAccess();
  const getLinkProps = useTabLinkProps();
  // Maps a tab's ID to whether it needs attention. The legacy webhooks key comes last, so it wins
  // over the same key in the spread.
  const hasAlert: Partial<Record<ApiAccessTabId, boolean>> = {
    ...useTabsWithIncompatibleScopes(),
    [ApiAccessTabId.LEGACY_WEBHOOKS]: true,
  };
  const tabs = API_ACCESS_TABS.filter(({ id }) => access[id]);
  // Searches the permitted tabs only, so a path of a hidden tab falls back to the first permitted
  // one.
  const selected = tabs.find(({ path }) => isAtOrBelow(pathname, path)) ?? tabs[0];

  const currentTab = useCurrentApiAccessTab();
  // Skipped while no tab is current, and run again when the tab changes.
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

/**
 * The ref sits on a div around the banner, so the banner is tracked apart from the tabs and the
 * outlet.
 */
export default function ApiAccessPage() {
  const { ref } = useApiAccessElementTracking({
    element_type: "banner",
    name: "find_a_partner",
    placement: "api_access",
    position: 1,
  });
  return (
    <div className={styles.page}>
      <div ref={ref}>
        <IntegrationsPromoBanner placement="api_access" />
      </div>
      <ApiAccessTabs />
      <div className={styles.content}>
        <Outlet />
      </div>
    </div>
  );
}
