/*
 * Condenses the connected pages and the channel's error code into flags for the interface. The
 * list query yields ids, the cache turns them into pages, and the flags are derived from both
 * sources on each render. The second hook adds the state of the Facebook login.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { useChatChannelErrorState } from "../channels/use-chat-channel-error-state";
import { useFacebookLoginState } from "../facebook/use-facebook-auth";
import { connectedFanpagesKeys } from "./connected-fanpages.keys";
import { connectedFanpagesQuery } from "./connected-fanpages.list";
import { MessengerErrorCode as Code, type ConnectedFanpage } from "./messenger.types";

/** The connected pages. Needs no Facebook login, whose state only Meta's SDK knows. */
export function useFanpagesStatus({ enabled = true } = {}) {
  const { data: ids, isLoading } = connectedFanpagesQuery.useQuery({ enabled, retryOnMount: false });
  const pages = useCachedEntities<ConnectedFanpage>(ids, connectedFanpagesKeys.get);
  const { errorCode, hasErrorConfig } = useChatChannelErrorState("messenger", { enabled });
  // Without an error code nothing matches, so the flags built on it alone are false.
  const hasCode = (...codes: string[]) => codes.some((code) => code === errorCode);
  // Either source is enough. One working and one failing page make both `hasConnectedFanpage` and
  // this true, so the two don't exclude each other.
  const hasPageDisconnected =
    pages.some(({ error }) => error) || hasCode(Code.FanpageAccessRemoved, Code.FanpageMissingPermissions);
  return {
    hasConnectedFanpage: pages.some(({ error }) => !error),
    hasPageDisconnected,
    hasAccountDisconnectedError: hasCode(Code.AccessTokenExpired, Code.CorruptedToken),
    hasMetaBlockedAccountError: hasCode(Code.AccountDisconnected, Code.BusinessBlocked),
    hasErrorConfig,
    hasIntegrationError: hasPageDisconnected || hasErrorConfig,
    isLoading,
  };
}

export function useMessengerChannelStatus() {
  const { isLoggedIn } = useFacebookLoginState("messenger");
  return { accountConnected: isLoggedIn, ...useFanpagesStatus() };
}
