/*
 * Defines what the workspace stores for routing and fills it with sample rules. Website rules form
 * one ordered list in which the first match wins, while each messaging channel has its own rules
 * and fallback team. A new workspace starts without rules but with the fallback teams set.
 */
import {
  MESSAGING_ROUTING_CHANNELS,
  type MessagingRoutingChannel,
} from "@/services/channel-routing/channel-routing.types";
import { type AutoAccessRule, HIDE_WIDGET_GROUP_ID } from "@/services/configuration/auto-access/auto-access.types";
import { idFrom } from "../../core/ids";
import type { AreaState } from "../../core/workspace";
import { SmsNumber } from "../channels/sms/sample";
import { MAIN_NUMBER_ID } from "../channels/whatsapp/whatsapp.state";
import { DOMAIN, Team } from "../team/sample";

export interface StoredChannelRule {
  id: number;
  name: string;
  teamId: number;
  assetIds: string[];
}

/**
 * Each messaging channel must have an entry, even one without rules, since readers look it up
 * without a check.
 */
interface RoutingData {
  /** In priority order. The links between them are made for each response. */
  websiteRules: Omit<AutoAccessRule, "next_id">[];
  channelRouting: Record<MessagingRoutingChannel, { rules: StoredChannelRule[]; fallbackTeamId: number }>;
}

/**
 * Merges these fields into the shared Workspace type, so other areas can read them with their
 * types.
 */
declare module "../../core/workspace" {
  interface Workspace extends RoutingData {}
}

/**
 * One of the texts is enough for the condition to hold.
 */
const containing = (...texts: string[]) => ({ values: texts.map((value) => ({ value, exact_match: false })) });
const exactly = (value: string) => ({ values: [{ value, exact_match: true }] });

/**
 * The order matters: a Swedish visitor to the care page of the business site fits both of the last
 * two rules and goes to Sales, as that rule comes first.
 */
const createWebsiteRules = (): RoutingData["websiteRules"] =>
  [
    {
      description: "No chat while paying",
      conditions: { url: exactly(`${DOMAIN}/checkout/payment`) },
      access: { groups: [HIDE_WIDGET_GROUP_ID] },
    },
    {
      description: "Orders and returns",
      conditions: { url: containing("/orders", "/returns", "/delivery") },
      access: { groups: [Team.Orders] },
    },
    {
      description: "Nordic business customers",
      conditions: {
        domain: exactly(`business.${DOMAIN}`),
        geolocation: { values: ["SE", "NO", "DK", "FI"].map((country_code) => ({ country_code })) },
      },
      access: { groups: [Team.Sales] },
    },
    { description: "Care guides", conditions: { url: containing("/care") }, access: { groups: [Team.PlantCare] } },
  ].map((rule) => ({ id: idFrom(`rule ${rule.description}`), ...rule }));

/**
 * Channels not named here start without rules.
 */
const CHANNEL_RULES: Partial<Record<MessagingRoutingChannel, StoredChannelRule[]>> = {
  whatsapp: [{ id: 1, name: "Main number to Sales", teamId: Team.Sales, assetIds: [MAIN_NUMBER_ID] }],
  sms: [{ id: 1, name: "Order updates", teamId: Team.Orders, assetIds: [SmsNumber.Orders, SmsNumber.WithoutReplies] }],
};

export const state: AreaState<RoutingData> = {
  // The channel rules are cloned because endpoints push to the lists and change the rules in
  // place, which would otherwise alter the constant for every later sample.
  createSample: ({ isNew }) => ({
    websiteRules: isNew ? [] : createWebsiteRules(),
    channelRouting: Object.fromEntries(
      MESSAGING_ROUTING_CHANNELS.map((channel) => [
        channel,
        { rules: isNew ? [] : structuredClone(CHANNEL_RULES[channel] ?? []), fallbackTeamId: Team.General as number },
      ]),
    ) as RoutingData["channelRouting"],
  }),
};
