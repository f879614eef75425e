/*
 * Gives the Messenger settings one list of pages together with the login, loading and error state.
 * The connected pages are read at once, the managed ones only after a Facebook login, and
 * `toMessengerPages` merges the two.
 */
import { useIsMutating } from "@tanstack/react-query";
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { facebookKeys } from "@/services/facebook/facebook.keys";
import type { Fanpage } from "@/services/facebook/facebook.types";
import { fanpagesQuery } from "@/services/facebook/fanpages.get";
import { useFacebookLoginState } from "@/services/facebook/use-facebook-auth";
import { connectedFanpagesKeys } from "@/services/messenger/connected-fanpages.keys";
import { connectedFanpagesQuery } from "@/services/messenger/connected-fanpages.list";
import type { ConnectedFanpage } from "@/services/messenger/messenger.types";
import { toMessengerPages } from "./messenger-pages";

export function useMessengerPages() {
  const { isLoggedIn } = useFacebookLoginState("messenger");
  const connectedList = connectedFanpagesQuery.useQuery();
  const managedList = fanpagesQuery.useQuery({ enabled: isLoggedIn });
  const connected = useCachedEntities<ConnectedFanpage>(connectedList.data, connectedFanpagesKeys.get);
  // A disabled query keeps the data that it has already read, so after a logout the managed pages
  // are dropped here by hand.
  const managed = useCachedEntities<Fanpage>(isLoggedIn ? managedList.data : undefined, facebookKeys.fanpage);
  // Found by its key, so a connect-all that another component has started counts as loading too.
  const isConnectingAll = useIsMutating({ mutationKey: connectedFanpagesKeys.connectAllMutation }) > 0;
  return {
    rows: useMemo(() => toMessengerPages(connected, managed), [connected, managed]),
    isLoggedIn,
    isLoading: connectedList.isLoading || managedList.isLoading || isConnectingAll,
    // A refresh that fails leaves the rows on screen.
    error: [connectedList, managedList].find(({ isLoadingError }) => isLoadingError)?.error,
  };
}
