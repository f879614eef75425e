/*
 * Converts between a plain list of string ids and the field in which each channel's service keeps
 * a rule's assets. Both exported functions look the channel up in one table, so a channel's read
 * and write must name the same field and the same id property.
 */
import type { MessagingRoutingChannel, RoutingRuleAssets } from "./channel-routing.types";

interface AssetField {
  /**
   * Undefined when the rule lacks the field; a single entry can be undefined too, since a phone
   * number's id and sid are optional.
   */
  read: (rule: RoutingRuleAssets) => (string | number | undefined)[] | undefined;
  write: (ids: string[]) => RoutingRuleAssets;
}

const ASSET_FIELDS: Record<MessagingRoutingChannel, AssetField> = {
  sms: {
    read: (rule) => rule.phone_number_ids,
    write: (ids) => ({ phone_number_ids: ids }),
  },
  messenger: {
    read: (rule) => rule.assigned_fanpages?.map(({ page_id }) => page_id),
    write: (ids) => ({ assigned_fanpages: ids.map((page_id) => ({ page_id })) }),
  },
  whatsapp: {
    read: (rule) => rule.assigned_phone_numbers?.map(({ id }) => id),
    write: (ids) => ({ assigned_phone_numbers: ids.map((id) => ({ id })) }),
  },
  twilio: {
    // Twilio shares its field with WhatsApp but identifies a number by sid instead of id.
    read: (rule) => rule.assigned_phone_numbers?.map(({ sid }) => sid),
    write: (ids) => ({ assigned_phone_numbers: ids.map((sid) => ({ sid })) }),
  },
  instagram: {
    read: (rule) => rule.assigned_accounts?.map(({ id }) => id),
    write: (ids) => ({ assigned_accounts: ids.map((id) => ({ id })) }),
  },
  telegram: {
    read: (rule) => rule.assigned_bots?.map(({ bot_id }) => bot_id),
    write: (ids) => ({ assigned_bots: ids.map((bot_id) => ({ bot_id })) }),
  },
};

/**
 * Telegram bots with the ids 12 and "34" give ["12", "34"]. Entries without an id are dropped, and
 * a missing field gives an empty list.
 */
export const getRuleAssetIds = (channel: MessagingRoutingChannel, rule: RoutingRuleAssets): string[] =>
  (ASSET_FIELDS[channel].read(rule) ?? []).flatMap((id) => (id === undefined ? [] : String(id)));

export const toRuleAssets = (channel: MessagingRoutingChannel, ids: string[]): RoutingRuleAssets =>
  ASSET_FIELDS[channel].write(ids);
