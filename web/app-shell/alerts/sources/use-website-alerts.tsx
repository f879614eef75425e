/*
 * Builds the alerts about the website widget and the connected stores. Both store hooks start from
 * the same list of accounts, empty for users who may not configure the widget, and share one store
 * of dismissals, while the widget's alert records its closing as a seen mark. Reconnecting a store
 * starts an OAuth flow with a path to return to; installing the new application is started by
 * writing search parameters instead.
 */
import { useQueries } from "@tanstack/react-query";
import { useState } from "react";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getConfig } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { MIGRATION_GATE_MODAL, ONBOARDING_MODAL_PARAM, STORE_ACCOUNT_PARAM } from "@/foundation/paths/onboarding-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { useRouter } from "@/routing/use-router";
import { Permission } from "@/services/permissions/permissions";
import { externalAccountsQuery, useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import {
  type ExternalAccount,
  isConnectedByOwnApp,
  isShopifyExternalAccount,
} from "@/services/store-orders/external-accounts.types";
import { selectLegacyStores } from "@/services/store-orders/legacy-stores";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";
import { initOauth } from "@/services/websites/oauth";
import { OauthProvider } from "@/services/websites/oauth.constants";
import { websitesPageQuery } from "@/services/websites/websites.list";
import type { GlobalAlert } from "../global-alert";
import { reportAlertAction } from "../report-alert-action";
import type { AlertInput } from "../use-global-alerts";
import { STORE_RECONNECTED_PARAM } from "./StoreReconnectReturn";
import { useStoreAlertsStore } from "./store-alerts-store";

export function useInstallCodeAlert({ can, channels }: AlertInput): GlobalAlert {
  const router = useRouter();
  const { data: websites } = inactiveWebsitesQuery.useQuery();
  const { isUnseen, markSeen } = useSeenMark(getStoreKeys().SETUP.INSTALL_CODE_ALERT.CLOSED);

  function connect(): void {
    reportAlertAction("install-code-alert", "connect-chat-widget");
    // Users without this permission are sent to the channel settings of another web application.
    // Its address is joined without a slash, so the configured base has to end in one.
    if (can(Permission.AccessToZideVazOnly)) void router.navigate(SettingsPaths.WEBSITES);
    else openExternalUrl(`${getConfig().web.quintaroAgentApp}settings/channels`);
  }

  // Undefined websites mean that the answer has not arrived, so nothing is shown yet. Seeing the
  // alert takes access to messaging, but its button takes the right to configure the widget, so
  // some users get the text and the close button only.
  return {
    id: "install-code",
    kind: "warning",
    content: "Customers can't contact you on your website.",
    isVisible:
      websites !== undefined &&
      !websites.channel.active &&
      channels.selected.has("website-widget") &&
      can(Permission.MessagingModuleAccess) &&
      isUnseen,
    primaryCta: can(Permission.WidgetConfiguration)
      ? { label: "Connect website widget", page: SettingsPaths.WEBSITES, onClick: connect }
      : undefined,
    closeButton: { onClick: markSeen },
  };
}

/** The stores that the user may connect. */
function useOwnStores({ can }: AlertInput): ExternalAccount[] {
  // The permission both enables the request and guards its result, so accounts that are already
  // cached don't reach a user without it. The fallback turns false and undefined alike into an
  // empty list.
  const enabled = can(Permission.WidgetConfiguration);
  const { data } = useExternalAccounts({ enabled });
  return (enabled && data?.accounts) || [];
}

/**
 * The presence of `expired_at` is what counts; it is not compared with the clock. An uninstalled
 * store is left out even if it has that date.
 */
const hasExpired = ({ expired_at, uninstalled_at }: ExternalAccount) => Boolean(expired_at) && !uninstalled_at;

/** One alert for each store whose connection has expired. */
export function useStoreReconnectAlerts(input: AlertInput): GlobalAlert[] {
  const accounts = useOwnStores(input).filter(isConnectedByOwnApp);
  const { dismissedReconnects, dismissReconnect } = useStoreAlertsStore();
  const expired = accounts.filter(
    (account) =>
      isShopifyExternalAccount(account) && hasExpired(account) && !dismissedReconnects.includes(account.uuid),
  );
  // There is one query for each expired store, in the same order, and the alerts below pair them
  // by index. Filtering or sorting either list in between would give a store another one's
  // website.
  const pages = useQueries({
    queries: expired.map(({ uuid }) => websitesPageQuery(undefined, { external_account_id: uuid })),
  });
  // Another window may have reconnected it, such as the browser for the desktop application.
  useRefreshOnFocus(() => expired.length > 0 && externalAccountsQuery.invalidate());
  const [reconnectingId, setReconnectingId] = useState<string>();
  const { run } = useAsyncAction();
  // Counts every installed store, including those that are healthy or dismissed. With two
  // installed and one expired the text names the domain; with a single one it says "your store".
  const hasSeveral = accounts.filter(({ uninstalled_at }) => !uninstalled_at).length > 1;

  // The id is set before the flow starts and cleared after it, so that only the button of this
  // store shows as loading.
  async function reconnect(accountId: string, hostname: string, websiteUuid?: string): Promise<void> {
    setReconnectingId(accountId);
    // The parameter is added with a question mark, so the current path has to come without a
    // query.
    const returnPath = `${getCurrentPath()}?${STORE_RECONNECTED_PARAM}=true`;
    await run(() => initOauth({ platform: OauthProvider.SHOPIFY, websiteUuid, hostname, returnPath }), {
      errorMessage: "Couldn't reconnect Shopify. Try again.",
    });
    setReconnectingId(undefined);
  }

  return expired.flatMap(({ uuid, summary }, index): GlobalAlert[] => {
    const page = pages[index]?.data?.websites;
    // Undefined if the store has no website, in which case the flow starts with the host name
    // alone.
    const website = page?.results[0];
    const domain = summary?.primary_domain ?? website?.hostname;
    // The alert waits for the page even if the summary already gives a domain, because the button
    // also passes on the website's id. Without a domain there would be no host name to reconnect,
    // so that store is skipped.
    if (!page || !domain) return [];
    return [
      {
        id: `shopify-reconnect-${uuid}`,
        kind: "warning",
        content: (
          <>
            Shopify connection expired for {hasSeveral ? <strong>{domain}</strong> : "your store"}. Reconnect to keep
            orders and sales features available.
          </>
        ),
        isVisible: true,
        isPlain: true,
        closeButton: { onClick: () => dismissReconnect(uuid) },
        primaryCta: {
          label: "Reconnect Shopify",
          loading: reconnectingId === uuid,
          onClick: () => void reconnect(uuid, domain, website?.uuid),
        },
      },
    ];
  });
}

/** Asks for the new application of the first store that still uses the legacy product's. */
export function useNewStoreAppAlert(input: AlertInput): GlobalAlert[] {
  const stores = selectLegacyStores(useOwnStores(input));
  const { dismissedNewApps, dismissNewApp } = useStoreAlertsStore();
  const writeSearchParams = useSearchParamsWriter();
  // Closing the alert brings up the next store: of stores 1, 2 and 3 with 1 dismissed, 2 is shown.
  const store = stores.find(({ id }) => !dismissedNewApps.includes(id));
  // All hooks have to stay above this return, which is taken on some renders and not on others.
  if (!store || desktopBridge().isEnabled()) return [];
  const analyticsName = "new_shopify_app";
  return [
    {
      id: "new-store-app",
      kind: "warning",
      content: (
        <>
          Install our new Shopify app on <strong>{store.hostname}</strong> to keep sales features available.
        </>
      ),
      isVisible: true,
      isPlain: true,
      closeButton: {
        onClick() {
          reportAlertAction(analyticsName, "closed");
          dismissNewApp(store.id);
        },
      },
      primaryCta: {
        label: "Install new Shopify app",
        // This doesn't dismiss the store, so the alert returns for it until it is closed or the
        // store is no longer a legacy one.
        onClick() {
          reportAlertAction(analyticsName, "CTA_clicked");
          writeSearchParams({ [ONBOARDING_MODAL_PARAM]: MIGRATION_GATE_MODAL, [STORE_ACCOUNT_PARAM]: store.id });
        },
      },
    },
  ];
}
