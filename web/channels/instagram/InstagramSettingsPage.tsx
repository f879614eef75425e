/*
 * Shows the table of connected Instagram accounts, or an invitation to connect one when there are
 * none. The accounts query yields ids, which are resolved to cached entities and joined with the
 * errors from the info query to form rows. The data is refreshed on focus in both cases.
 */
import { Button } from "@/design-system/button/Button";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { refreshInstagram } from "@/services/instagram/accounts.disconnect";
import { instagramAccountsQuery } from "@/services/instagram/accounts.list";
import { instagramInfoQuery } from "@/services/instagram/info.get";
import { instagramKeys } from "@/services/instagram/instagram.keys";
import type { InstagramAccount } from "@/services/instagram/instagram.types";
import { ChannelNeedsSetupAlert } from "../kit/ChannelNeedsSetupAlert";
import { ChannelPromo } from "../kit/ChannelPromo";
import { InstagramAccountsTable } from "./InstagramAccountsTable";
import { toInstagramAccountRow } from "./instagram-account-rows";
import { useInstagramConnect } from "./use-instagram-connect";

export function InstagramSettingsPage() {
  // Suspense queries in one component wait for each other unless they are cached. The route's
  // loader fills both beforehand, in parallel.
  const { data: info } = instagramInfoQuery.useSuspenseQuery();
  const { data: ids } = instagramAccountsQuery.useSuspenseQuery();
  const accounts = useCachedEntities<InstagramAccount>(ids, instagramKeys.account);
  // Must stay above the early return below, as hooks have to run in the same order on each render.
  useRefreshOnFocus(refreshInstagram);
  if (accounts.length > 0) {
    return <InstagramAccountsTable accounts={accounts.map((account) => toInstagramAccountRow(account, info.errors))} />;
  }
  return (
    <>
      <ChannelNeedsSetupAlert channel="instagram" />
      <InstagramConnectPromo />
    </>
  );
}

/**
 * A component of its own, so that the connect hook runs only in the empty state. It calls connect
 * without an account id.
 */
function InstagramConnectPromo() {
  const tracking = { location: "settings", placement: "empty_state" };
  const { connect, isConnecting } = useInstagramConnect({ action: "connect", tracking });
  return (
    <ChannelPromo
      channel="instagram"
      title="Get Instagram messages as chats"
      description="Connect your account to start receiving Instagram messages as chats in Ruxo."
      actions={
        <Button kind="primary" loading={isConnecting} onClick={() => connect()}>
          Connect Instagram
        </Button>
      }
    />
  );
}
