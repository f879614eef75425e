import type { ChannelRuleAdapter } from "./channel-rule-adapter";

/** A channel's rules and the assets that they name, with one query state for both. */
export function useChannelRules(adapter: ChannelRuleAdapter) {
  const { query: rulesQuery, rules } = adapter.routing.useRules();
  const { query: assetsQuery, assets } = adapter.useAssets();
  const queries = [rulesQuery, assetsQuery];
  return {
    rules,
    assets,
    query: {
      data: queries.every(({ data }) => data !== undefined) ? rules : undefined,
      isError: queries.some(({ isError }) => isError),
      isFetching: queries.some(({ isFetching }) => isFetching),
      refetch: () => Promise.all(queries.map((query) => query.refetch())),
    },
  };
}
