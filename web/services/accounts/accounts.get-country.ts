import { createEntityQuery } from "@/foundation/query/resource";
import { accountsClient } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";

/** The code of the country that the user is in. It only sets defaults, so a failed lookup gives "US". */
export const countryQuery = createEntityQuery<string, void>({
  getKey: accountsKeys.getCountry,
  fetch: async () => (await accountsClient().getCountry()).result?.country ?? "US",
  freshness: "fixed",
});
