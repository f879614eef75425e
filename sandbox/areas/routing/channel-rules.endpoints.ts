/*
 * Serves the routing settings and rules of the messaging channels, with the same set of endpoints
 * made once for each channel. Requests name a rule's pages, numbers, accounts or bots in the
 * channel's own fields; these are turned into plain asset ids for storage and back again for each
 * response. Every new or changed rule passes one check before the stored list is touched. Reading
 * is open to callers who aren't chat admins, while changes require one.
 */
import { z } from "zod";
import type {
  MessagingRoutingChannel,
  NewRoutingRule,
  RoutingRule,
  RoutingSettings,
} from "@/services/channel-routing/channel-routing.types";
import { getRuleAssetIds, toRuleAssets } from "@/services/channel-routing/rule-assets";
import { wire } from "../../core/endpoint";
import { nextNumericId } from "../../core/ids";
import { nonBlank, strings } from "../../core/schemas";
import { conflict, found, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { instagramApi, messengerApi, smsApi, telegramApi, twilioApi, whatsAppApi } from "../../services/channels";
import { requireChatAdmin } from "../../services/quintaro";
import { requireTeam } from "./require-team";
import type { StoredChannelRule } from "./routing.state";

/**
 * Holds the asset fields of all channels, each optional, so a body that lacks its channel's field
 * passes here and is refused later for applying to nothing.
 */
const ruleBody = z.object({
  name: nonBlank,
  group_id: z.int(),
  phone_number_ids: strings.optional(),
  assigned_fanpages: z.array(z.object({ page_id: z.string() })).optional(),
  assigned_phone_numbers: z.array(z.object({ id: z.string(), sid: z.string() }).partial()).optional(),
  assigned_accounts: z.array(z.object({ id: z.string() })).optional(),
  assigned_bots: z.array(z.object({ bot_id: z.union([z.string(), z.int()]) })).optional(),
});

function createRoutingEndpoints(channel: MessagingRoutingChannel, api: typeof smsApi) {
  const getRouting = (workspace: Workspace) => workspace.channelRouting[channel];

  // The id from the path is text while stored ids are numbers, hence the comparison as strings.
  const findRule = (workspace: Workspace, id: string) =>
    found(
      getRouting(workspace).rules.find((rule) => String(rule.id) === id),
      "Routing rule",
    );

  const toRule = ({ id, name, teamId, assetIds }: StoredChannelRule): RoutingRule => ({
    ...{ id, name, group_id: teamId },
    ...toRuleAssets(channel, assetIds),
  });

  // Checks the whole rule and throws before anything is stored, so callers can apply the result at
  // once.
  function toStored(workspace: Workspace, id: number, body: NewRoutingRule): StoredChannelRule {
    // The name is trimmed before the comparison, so " VIP " clashes with "VIP". Case still counts,
    // so "vip" doesn't.
    const rule = { id, name: body.name.trim(), teamId: body.group_id, assetIds: getRuleAssetIds(channel, body) };
    // A changed rule is left out of its own comparison and may keep its name and assets. A new id
    // matches no rule, so all are compared.
    const others = getRouting(workspace).rules.filter((other) => other.id !== id);
    requireTeam(workspace, rule.teamId);
    if (rule.assetIds.length === 0) throw invalid("The rule applies to nothing");
    if (others.some(({ name }) => name === rule.name)) throw conflict("Another rule has this name");
    // An asset belongs to one rule at most, so the order of a channel's rules doesn't decide where
    // a chat goes.
    if (others.some(({ assetIds }) => assetIds.some((assetId) => rule.assetIds.includes(assetId))))
      throw invalid("Another rule already routes these chats");
    return rule;
  }

  return [
    api.get("/routing-settings", {
      response: wire<RoutingSettings>(),
      handle: ({ workspace }) => ({ default_group_id: getRouting(workspace).fallbackTeamId }),
    }),

    api.put("/routing-settings", {
      authorize: requireChatAdmin,
      body: z.object({ default_group_id: z.int() }),
      handle({ workspace, body }) {
        // Checked first, so an unknown team leaves the old fallback in place.
        requireTeam(workspace, body.default_group_id);
        getRouting(workspace).fallbackTeamId = body.default_group_id;
      },
    }),

    api.get("/routing-rules", {
      response: wire<RoutingRule[] | { routing_rules: RoutingRule[] }>(),
      handle({ workspace }) {
        const rules = getRouting(workspace).rules.map(toRule);
        // SMS wraps its list in an object, while the other channels send it bare.
        return channel === "sms" ? { routing_rules: rules } : rules;
      },
    }),

    api.post("/routing-rules", {
      authorize: requireChatAdmin,
      body: ruleBody,
      response: wire<RoutingRule>(),
      handle({ workspace, body }) {
        const { rules } = getRouting(workspace);
        const rule = toStored(workspace, nextNumericId(rules), body);
        rules.push(rule);
        return toRule(rule);
      },
    }),

    api.put("/routing-rules/:id", {
      authorize: requireChatAdmin,
      body: ruleBody,
      response: wire<RoutingRule>(),
      handle({ workspace, params, body }) {
        const rule = findRule(workspace, params.id);
        // The check runs before the assignment, so a refused change leaves the rule as it was.
        // Writing into the same object keeps its id and its place in the list.
        return toRule(Object.assign(rule, toStored(workspace, rule.id, body)));
      },
    }),

    api.delete("/routing-rules/:id", {
      authorize: requireChatAdmin,
      handle({ workspace, params }) {
        const { rules } = getRouting(workspace);
        // The lookup throws for an unknown id. Without that, indexOf would give -1 and splice
        // would remove the last rule.
        rules.splice(rules.indexOf(findRule(workspace, params.id)), 1);
      },
    }),
  ];
}

export const endpoints = [
  ...createRoutingEndpoints("sms", smsApi),
  ...createRoutingEndpoints("messenger", messengerApi),
  ...createRoutingEndpoints("whatsapp", whatsAppApi),
  ...createRoutingEndpoints("instagram", instagramApi),
  ...createRoutingEndpoints("telegram", telegramApi),
  ...createRoutingEndpoints("twilio", twilioApi),
];
