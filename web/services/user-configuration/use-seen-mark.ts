import { useCallback } from "react";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { storeQuery } from "./store.get";
import { useUpdateUserAppConfigurationKey } from "./store.update";
import { findStoreValue, writeStoreValue } from "./store-utils";

/** Remembers that the user has seen a one-time hint. Until the store has loaded, it is neither seen nor unseen. */
export function useSeenMark(key: Parameters<typeof writeStoreValue>[1]) {
  const keyId = key.KEY_ID;
  const clientId = getClientId(ClientType.RUXO_APP) ?? "";
  const { data: configuration, isFetched } = storeQuery.useQuery();
  const cacheSeen = (isSeen: boolean) => writeStoreValue(clientId, key, isSeen, "boolean");
  const { mutate } = useUpdateUserAppConfigurationKey(keyId, {
    onMutate: () => cacheSeen(true),
    onError: () => cacheSeen(false),
  });
  const isSeen = configuration !== undefined && findStoreValue(configuration, clientId, keyId)?.value === true;
  return {
    /** Also true when the store couldn't be read. */
    isLoaded: isFetched,
    isSeen,
    isUnseen: configuration !== undefined && !isSeen,
    markSeen: useCallback(() => mutate({ keyId, value: true }), [mutate, keyId]),
  };
}
