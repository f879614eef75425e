import { useQueries } from "@tanstack/react-query";
import { useStableArray } from "@/foundation/query/hooks";
import { rolesQuery } from "../products/roles.list";
import { getIncompatibleScopesOf } from "../scopes/incompatible-scopes.helpers";
import { oauthClientQuery } from "./clients.list";
import type { OAuthClient } from "./clients.types";

/** Which of the clients hold scopes that no role grants, and which couldn't be judged since a request failed. */
export function useIncompatibleOAuthClients(clientIds: readonly string[]) {
  const roles = rolesQuery.useQuery(undefined, { enabled: clientIds.length > 0 });
  const isIncompatible = (client: OAuthClient | undefined) =>
    client !== undefined && roles.data !== undefined && getIncompatibleScopesOf(client, roles.data).length > 0;
  const records = useQueries({
    queries: clientIds.map((id) => ({
      ...oauthClientQuery.getOptions(id),
      // Each takes a request, and only for these does it matter whether a colleague has changed them.
      refetchOnWindowFocus: ({ state }: { state: { data?: OAuthClient } }) => isIncompatible(state.data),
    })),
  });

  const incompatible = clientIds.filter((_, at) => isIncompatible(records[at]?.data));
  const failed = clientIds.filter((_, at) => roles.isError || records[at]?.isError);

  return {
    incompatibleClientIds: useStableArray(incompatible),
    failedClientIds: useStableArray(failed),
    isPending: clientIds.length > 0 && (roles.isLoading || records.some(({ isLoading }) => isLoading)),
    /** Resolves once every failed request has been repeated. */
    async retryFailedClients(): Promise<void> {
      const retried = [roles, ...records].filter(({ isError }) => isError);
      await Promise.allSettled(retried.map(({ refetch }) => refetch()));
    },
  };
}
