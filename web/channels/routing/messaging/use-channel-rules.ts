import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import type { ChannelRuleAdapter } from "./channel-rule-adapter";

/** A channel's rules and the assets that they name, with one query state for both. */
export function useChannelRules(adapter: ChannelRuleAdapter) {
  const { query: rulesQuery, rules } = adapter.routing.useRules();
  const { query: assetsQuery, assets } = adapter.useAssets();
  // A service has no list of assets for a business that hasn't linked an account.
  const isUnlinked = isApiError(assetsQuery.error) && assetsQuery.error.status === HttpStatus.NotFound;
  const queries = isUnlinked ? [rulesQuery] : [rulesQuery, assetsQuery];
  return {
    rules,
    assets: isUnlinked ? [] : assets,
    query: {
      data: queries.every(({ data }) => data !== undefined) ? rules : undefined,
      isError: queries.some(({ isError }) => isError),
      isFetching: queries.some(({ isFetching }) => isFetching),
      refetch: () => Promise.all(queries.map((query) => query.refetch())),
    },
  };
}
