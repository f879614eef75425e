import { useMutation } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { MutationHookOptions } from "@/foundation/query/resource";
import { type StoreUpdate, storeClient } from "./store.instance";
import { storeQueryKey } from "./store-utils";

const MUTATION_KEY = [...storeQueryKey, "update"];

let settlingUpdates = 0;

/** Reads the store again after the last of several updates, so that no older answer replaces a newer value. */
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
  /** Asked before the store is read again: no, while the caller has values of its own on the way. */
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

/** Updates of one key: they are sent in their order, each after the answer to the one before. */
export function useUpdateUserAppConfigurationKey<Context = unknown>(
  keyId: string,
  options: UpdateOptions<Context> = {},
) {
  const mutationKey = [...MUTATION_KEY, keyId];
  return useUpdateUserAppConfiguration({ ...options, mutationKey, scope: { id: mutationKey.join(".") } });
}
