import { useMutation } from "@tanstack/react-query";
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { MutationHookOptions } from "@/foundation/query/resource";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { type StoreUpdate, storeClient } from "./store.instance";
import { findStoreValue, storeQueryKey } from "./store-utils";

const MUTATION_KEY = [...storeQueryKey, "update"];

let settlingUpdates = 0;

/** Refetches the store after the last pending update, so that an older response can't overwrite a newer value. */
async function settle(finish: () => unknown, isRefetchAllowed: () => boolean): Promise<void> {
  settlingUpdates++;
  try {
    await finish();
    const pendingUpdates = queryClient().isMutating({ mutationKey: MUTATION_KEY });
    if (pendingUpdates === settlingUpdates && isRefetchAllowed()) {
      await queryClient().invalidateQueries({ queryKey: storeQueryKey });
    }
  } finally {
    settlingUpdates--;
  }
}

interface ValueUpdate extends StoreUpdate {
  /** The value that the user has changed. Given it, other devices' changes since then stay. */
  before?: unknown;
}

async function sendUpdate({ before, ...update }: ValueUpdate): Promise<string> {
  if (before === undefined) return unwrap(storeClient().update(update));
  const store = await unwrap(storeClient().get());
  const stored = findStoreValue(store, getClientId(ClientType.RUXO_APP) ?? "", update.keyId)?.value ?? before;
  return unwrap(storeClient().update({ ...update, value: rebaseEdits(before, update.value, stored) }));
}

type UpdateOptions<Context> = MutationHookOptions<string, ValueUpdate, Context> & {
  /** Checked before refetching the store; return false while the caller has writes pending. */
  isRefetchAllowed?: () => boolean;
};

export function useUpdateUserAppConfiguration<Context = unknown>({
  isRefetchAllowed = () => true,
  ...options
}: UpdateOptions<Context> = {}) {
  return useMutation({
    mutationKey: MUTATION_KEY,
    ...options,
    mutationFn: sendUpdate,
    onSettled: (...outcome) => settle(() => options.onSettled?.(...outcome), isRefetchAllowed),
  });
}

/** Updates one key. Updates are sent in order, each after the previous response. */
export function useUpdateUserAppConfigurationKey<Context = unknown>(
  keyId: string,
  options: UpdateOptions<Context> = {},
) {
  const mutationKey = [...MUTATION_KEY, keyId];
  return useUpdateUserAppConfiguration({ ...options, mutationKey, scope: { id: mutationKey.join(".") } });
}
