/*
 * Builds the cached queries and mutation hooks for the routing rules and settings of one channel.
 * The list query loads all rules in one request, stores each under its own key and yields their
 * ids; the query for a single rule reads from there and sends no request of its own. Creating and
 * updating go through changeRules, which marks the list as outdated when the service rejects the
 * change. After a success the mutations edit the cache directly instead of loading the list again.
 */
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { type ApiResult, unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { isRejectedChange } from "@/foundation/http/api-error";
import { setQuery } from "@/foundation/query/cache-writes";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createEntityQuery, createListQuery, createMutationHook } from "@/foundation/query/resource";
import { type ChannelServiceOptions, createChannelRoutingApi } from "./channel-routing.instance";
import type { MessagingRoutingChannel, NewRoutingRule, RoutingRule, RoutingSettings } from "./channel-routing.types";
import { getRuleAssetIds, toRuleAssets } from "./rule-assets";

function createRoutingKeys(channel: MessagingRoutingChannel) {
  const settings = [`${channel}-api`, "routing", "settings"];
  const listRules = [`${channel}-api`, "routing", "rules"];
  return {
    settings,
    listRules,
    getRule: (id: string | null) => [...listRules, id],
    updateSettings: [...settings, "update"],
    createRule: [...listRules, "create"],
    updateRule: [...listRules, "update"],
    deleteRule: [...listRules, "delete"],
  };
}

/** The queries and mutations of one channel's routing. The service uses numeric ids; the cache has them as strings. */
export function createChannelRouting(
  channel: MessagingRoutingChannel,
  serviceOptions: Omit<ChannelServiceOptions, "baseURL">,
  describeMissingRule = (id: string) => `Routing rule ${id} not found`,
) {
  const api = singleton(() => createChannelRoutingApi({ ...serviceOptions, baseURL: getConfig().api[channel] }));
  const keys = createRoutingKeys(channel);

  const rulesQuery = createListQuery<RoutingRule>({
    key: keys.listRules,
    async fetch() {
      const response = await unwrap(api().listRoutingRules());
      return Array.isArray(response) ? response : response.routing_rules;
    },
    getId: (rule) => String(rule.id),
    // Rule 7 is stored under the key that ends in "7", where ruleQuery and useRules look it up.
    setEntity: (id, rule) => setQuery(keys.getRule(id), rule),
    freshness: "minute",
  });

  const ruleQuery = createEntityQuery<RoutingRule>({
    getKey: keys.getRule,
    async fetch(id): Promise<RoutingRule> {
      // Fetching the list also fills the entry read below. The check against the ids is needed
      // because the cache may still hold a rule that the list no longer has.
      const ids = await rulesQuery.fetch();
      const rule = ids.includes(id) && ruleQuery.read(id);
      if (rule) return rule;
      // The channel's own error class lets callers treat a missing rule like a failed request;
      // plain Error is the fallback when none is given.
      const { ErrorClass = Error } = serviceOptions;
      throw new ErrorClass(describeMissingRule(id));
    },
    freshness: "listed",
  });

  const settingsQuery = createEntityQuery<RoutingSettings, void>({
    getKey: () => keys.settings,
    fetch: () => unwrap(api().getRoutingSettings()),
    freshness: "minute",
  });

  /** A rejected change may mean that a teammate has changed the rules since they were loaded. */
  async function changeRules<Result>(call: Promise<ApiResult<Result>>): Promise<Result> {
    const { result, error } = await call;
    if (!error) return result;
    // The error is thrown again in either case, so the caller still sees the failure; the list is
    // invalidated first.
    if (isRejectedChange(error)) await rulesQuery.invalidate();
    throw error;
  }

  const createRule = createListedOnce(rulesQuery, {
    create: (rule: NewRoutingRule) => changeRules(api().createRoutingRule(rule)),
    // The name alone identifies a rule, so one with the same name but another group or other
    // assets still matches. The update below then sends it the requested values.
    isRequested: (made, { name }) => made.name === name,
    update: ({ id }, rule) => changeRules(api().updateRoutingRule(id, rule)),
  });

  // Puts the channel's own asset field into a plain assetIds list, so that the same three fields
  // can be compared for each channel.
  const toFields = (rule: NewRoutingRule) => ({
    name: rule.name,
    group_id: rule.group_id,
    assetIds: getRuleAssetIds(channel, rule),
  });

  return {
    channel,
    rulesQuery,
    ruleQuery,
    settingsQuery,
    useRules() {
      const query = rulesQuery.useQuery();
      return { query, rules: useCachedEntities<RoutingRule>(query.data, keys.getRule) };
    },
    useCreateRule: createMutationHook({
      mutationKey: keys.createRule,
      mutationFn: createRule,
      onSuccess(rule) {
        // The rule is stored before its id joins the list, so whoever reads the new id finds a
        // rule behind it.
        ruleQuery.set(String(rule.id), rule);
        return rulesQuery.addId(String(rule.id));
      },
    }),
    useUpdateRule: createMutationHook({
      mutationKey: keys.updateRule,
      /** The service replaces the whole rule. */
      async mutationFn({ id, update, opened }: { id: string; update: NewRoutingRule; opened: NewRoutingRule }) {
        await rulesQuery.fetch();
        // The stored rule may be newer than the one the form was opened with. If the cache has
        // none, the opened version stands in for it.
        const stored = toFields(ruleQuery.read(id) ?? opened);
        const changes = rebaseFields(toFields(opened), toFields(update), stored, `${channel} ${id}`);
        // Fields without a change keep their stored value: if a teammate moved the rule from group
        // 1 to 2 and only the name is in changes, the request sends group 2 with the new name.
        const { assetIds, ...rule } = { ...stored, ...changes };
        return changeRules(api().updateRoutingRule(Number(id), { ...rule, ...toRuleAssets(channel, assetIds) }));
      },
      onSuccess: (rule) => ruleQuery.set(String(rule.id), rule),
    }),
    useDeleteRule: createMutationHook({
      mutationKey: keys.deleteRule,
      mutationFn: (id: number) => unwrapDeletion(api().deleteRoutingRule(id)),
      onSuccess(_, id) {
        // The id leaves the list before the rule is removed, so the list doesn't point to an empty
        // entry.
        rulesQuery.removeId(String(id));
        ruleQuery.remove(String(id));
      },
    }),
    useUpdateSettings: createMutationHook({
      mutationKey: keys.updateSettings,
      mutationFn: (settings: RoutingSettings) => unwrap(api().updateRoutingSettings(settings)),
      // The service answers with text, not with the settings, so the submitted ones go into the
      // cache. The key takes no id, hence undefined.
      onSuccess: (_, settings) => settingsQuery.set(undefined, settings),
    }),
  };
}

export type ChannelRouting = ReturnType<typeof createChannelRouting>;
