import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { accountQuery } from "./accounts.get";
import { type AccountChanges, accountsClient } from "./accounts.instance";

export const useUpdateAccount = createMutationHook({
  mutationFn: ({ id, data }: { id: string; data: AccountChanges }) => unwrap(accountsClient().update(id, data)),
  onSuccess: ({ name }, { id }) => accountQuery.update(id, (account) => ({ ...account, name })),
});
