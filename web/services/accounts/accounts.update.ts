import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { accountQuery, withRoles } from "./accounts.get";
import { type AccountChanges, accountsClient } from "./accounts.instance";
import type { RoleAssignment } from "./accounts.types";

export const useUpdateAccount = createMutationHook({
  mutationFn: ({ id, data }: { id: string; data: AccountChanges }) => unwrap(accountsClient().update(id, data)),
  onSuccess: ({ name }, { id }) => accountQuery.update(id, (account) => ({ ...account, name })),
});

export const useSetAccountRoles = createMutationHook({
  mutationFn: ({ id, roles }: { id: string; roles: RoleAssignment[] }) =>
    unwrap(accountsClient().setRoles(id, { roles })),
  onSuccess: (response, { id }) =>
    accountQuery.update(id, (account) => ({ ...account, roles: withRoles(response).roles })),
});
