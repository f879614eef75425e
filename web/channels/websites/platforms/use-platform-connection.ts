import { useState } from "react";
import { useNavigate } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { noop } from "@/foundation/async/noop";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { externalAccountsQuery } from "@/services/store-orders/external-accounts.get";
import { initOauth } from "@/services/websites/oauth";
import { OauthProvider } from "@/services/websites/oauth.constants";
import { websiteQuery } from "@/services/websites/website.get";
import type { Website } from "@/services/websites/websites.types";
import { useFlowNavigation } from "../flow/use-flow-navigation";

export const CONNECTION_FAILED = "Couldn't connect your account. Try again or select another method.";

/** The platforms that need a sign-in, each with its provider and the step that follows the consent. */
const CONNECTIONS = {
  gtm: { provider: OauthProvider.GOOGLE, step: "INSTALL_GTM" },
  shopify: { provider: OauthProvider.SHOPIFY, step: "INSTALL_SHOPIFY" },
  webflow: { provider: OauthProvider.WEBFLOW, step: "INSTALL_WEBFLOW" },
} as const;
export type ConnectablePlatform = keyof typeof CONNECTIONS;

/**
 * Connects the business's account on a platform to a website. A browser leaves for the consent page and comes back to
 * the next step. The desktop application stays, and goes on when it is focused again and finds the connection made.
 */
export function usePlatformConnection({ uuid, widget_installation }: Website) {
  const { pathTo } = useFlowNavigation();
  const navigate = useNavigate();
  const { run, isPending } = useAsyncAction();
  const [awaited, setAwaited] = useState<{ platform: ConnectablePlatform; lastUpdated?: string }>();
  const getNextPath = (platform: ConnectablePlatform) => pathTo(CONNECTIONS[platform].step, { uuid });
  const isLeaving = useIsLeaving();

  useRefreshOnFocus(async () => {
    if (!awaited) return;
    // After a failed read, the next focus tries again.
    const website = await queryClient()
      .fetchQuery(websiteQuery(uuid, { staleTime: 0 }))
      .catch(noop);
    const now = website?.widget_installation;
    if (now?.platform !== awaited.platform || now.last_updated === awaited.lastUpdated) return;
    void externalAccountsQuery.invalidate();
    if (!isLeaving()) void navigate(getNextPath(awaited.platform));
  });

  async function connect(platform: ConnectablePlatform, hostname?: string) {
    const start = {
      platform: CONNECTIONS[platform].provider,
      websiteUuid: uuid,
      hostname,
      returnPath: getNextPath(platform),
    };
    const hasStarted = await run(() => initOauth(start), { errorMessage: CONNECTION_FAILED });
    if (hasStarted && desktopBridge().isEnabled())
      setAwaited({ platform, lastUpdated: widget_installation?.last_updated });
  }

  return {
    connect: (platform: ConnectablePlatform, hostname?: string) => void connect(platform, hostname),
    isConnecting: isPending,
    /** The platform whose consent the desktop application has opened in the browser. */
    awaitedPlatform: awaited?.platform,
  };
}
