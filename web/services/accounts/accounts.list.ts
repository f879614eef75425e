import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { accountQuery, withRoles } from "./accounts.get";
import { accountsClient } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";

export const accountsQuery = createListQuery({
  key: accountsKeys.list,
  fetch: async () => (await unwrap(accountsClient().list())).map(withRoles),
  getId: (account) => account.account_id,
  setEntity: accountQuery.set,
});
