/*
 * Saves an account's data or its product roles, and writes the outcome into the cached account
 * instead of fetching it again. Both mutations patch the entry of the id they were called with.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { accountQuery, withRoles } from "./accounts.get";
import { type AccountChanges, accountsClient } from "./accounts.instance";
import type { RoleAssignment } from "./accounts.types";

interface AccountUpdate {
  id: string;
  data: AccountChanges;
  opened?: AccountChanges;
}

export const useUpdateAccount = createMutationHook({
  // With `opened`, the values that the edit started from, the changes are rebased before they are
  // sent; without it they go out as given.
  mutationFn: async ({ id, data, opened }: AccountUpdate) =>
    unwrap(accountsClient().update(id, opened ? await accountQuery.rebase(id, data, opened) : data)),
  // Only the name is taken from the response, so other changed fields keep their cached values.
  onSuccess: ({ name }, { id }) => accountQuery.update(id, (account) => ({ ...account, name })),
});

export const useSetAccountRoles = createMutationHook({
  mutationFn: ({ id, roles }: { id: string; roles: RoleAssignment[] }) =>
    unwrap(accountsClient().setRoles(id, { roles })),
  // The service leaves out an empty list of roles, hence the detour through `withRoles` before the
  // roles are read.
  onSuccess: (response, { id }) =>
    accountQuery.update(id, (account) => ({ ...account, roles: withRoles(response).roles })),
});
