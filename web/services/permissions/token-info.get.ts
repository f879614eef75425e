/*
 * Asks the accounts service about the current access token and shares the answer through the query
 * cache. Hooks take the options, while other code awaits the answer or reads what is cached.
 */
import { queryOptions } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { SSO } from "../accounts/accounts.keys";
import { authService } from "../auth/auth.instance";
import { ssoClient } from "../auth/sso-client.instance";

const options = queryOptions({
  ...FRESHNESS.fixed,
  queryKey: [SSO, "token-info"],
  queryFn: async () => unwrap(ssoClient().info({ access_token: (await authService().getAccessToken()) ?? "" })),
});

/** What the accounts service says about the current access token. */
export const tokenInfoQuery = {
  options,
  // Answers from the cache while the entry is fresh and rejects if the request fails.
  ensure: () => queryClient().fetchQuery(options),
  // Starts no request, so it gives undefined until an answer has been cached.
  read: () => queryClient().getQueryData(options.queryKey),
};
