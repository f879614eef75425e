import { useMutation } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { MutationHookOptions } from "@/foundation/query/resource";
import { type StoreUpdate, storeClient } from "./store.instance";
import { storeQueryKey } from "./store-utils";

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

type UpdateOptions<Context> = MutationHookOptions<string, StoreUpdate, Context> & {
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
    mutationFn: (update: StoreUpdate) => unwrap(storeClient().update(update)),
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
