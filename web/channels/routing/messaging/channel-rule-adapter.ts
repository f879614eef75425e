import type { UseQueryResult } from "@tanstack/react-query";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type {
  MessagingRoutingChannel,
  NewRoutingRule,
  RoutingRule,
} from "@/services/channel-routing/channel-routing.types";
import type { ChannelRouting } from "@/services/channel-routing/create-channel-routing";
import { getRuleAssetIds, toRuleAssets } from "@/services/channel-routing/rule-assets";
import { ChatRoutingStrings } from "../chat-routing-strings";

/** A page, number, account or bot that chats arrive on. Its key is its id. */
export interface ChannelAsset extends PickerOption {
  /** It can't take chats right now, so it is only offered to the rule that already has it. */
  isUnavailable?: boolean;
}

export interface ConnectAction {
  label: string;
  isConnecting: boolean;
  onConnect: () => void;
}

/** What differs between the messaging channels in the one rules list and the one editor. */
export interface ChannelRuleAdapter {
  routing: ChannelRouting;
  useAssets: () => { query: UseQueryResult<unknown>; assets: ChannelAsset[] };
  /** For a channel that can be connected right from its rules list. */
  useConnectAction?: () => ConnectAction;
  assetColumn: { key: string; header: string };
  assetLabel: string;
  /** Stands for a picker in which nothing has been chosen. */
  assetErrorLabel: string;
  pickerPlaceholder: string;
}

export interface ChannelRuleRow {
  id: string;
  name: string;
  /** Display names. */
  assets: string[];
  group: number;
}

export interface ChannelRuleFormValues {
  name: string;
  groupId: number;
  /** One for each picker; the empty text is a picker with nothing chosen. No pickers means no condition. */
  assetIds: string[];
}

export interface AssetPickerConfig {
  /** The number of assets that this rule may have. */
  maxAssets: number;
  getPickerOptions: (index: number, assetIds: string[]) => PickerOption[];
  getAssetName: (id: string) => string;
  /** False for an asset that another rule has taken, or that is gone, since it was chosen. */
  isAvailable: (id: string) => boolean;
}

const getAssetName = (assets: ChannelAsset[], id: string): string =>
  assets.find(({ key }) => key === id)?.name ?? `${ChatRoutingStrings.editor.conditions.disconnectedAsset} (${id})`;

export const toChannelRuleRow = (
  channel: MessagingRoutingChannel,
  rule: RoutingRule,
  assets: ChannelAsset[],
): ChannelRuleRow => ({
  id: String(rule.id),
  name: rule.name,
  assets: getRuleAssetIds(channel, rule).map((id) => getAssetName(assets, id)),
  group: rule.group_id,
});

export function toFormValues(channel: MessagingRoutingChannel, rule: RoutingRule): ChannelRuleFormValues {
  const assetIds = getRuleAssetIds(channel, rule);
  return { name: rule.name, groupId: rule.group_id, assetIds: assetIds.length > 0 ? assetIds : [""] };
}

export const toRoutingRule = (channel: MessagingRoutingChannel, values: ChannelRuleFormValues): NewRoutingRule => ({
  name: values.name.trim(),
  group_id: values.groupId,
  ...toRuleAssets(channel, values.assetIds),
});

/** An asset belongs to one rule of its channel, and to one picker of that rule. */
export function getAssetPickerConfig(
  channel: MessagingRoutingChannel,
  assets: ChannelAsset[],
  rules: RoutingRule[],
  ruleId: string | undefined,
): AssetPickerConfig {
  const listIds = (isOwn: boolean) =>
    rules.filter(({ id }) => (String(id) === ruleId) === isOwn).flatMap((rule) => getRuleAssetIds(channel, rule));
  const [own, others] = [listIds(true), listIds(false)];
  const gone = own.filter((id) => !assets.some(({ key }) => key === id));
  const available: PickerOption[] = [
    ...assets.filter(({ key, isUnavailable }) => !others.includes(key) && (!isUnavailable || own.includes(key))),
    ...gone.map((key) => ({ key, name: getAssetName(assets, key) })),
  ];
  return {
    maxAssets: available.length,
    isAvailable: (id) => available.some(({ key }) => key === id),
    getPickerOptions: (index, assetIds) => available.filter(({ key }) => !assetIds.toSpliced(index, 1).includes(key)),
    getAssetName: (id) => getAssetName(assets, id),
  };
}
