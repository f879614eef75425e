/*
 * Shows a rule's channel as a tag in a condition summary and, unless the block is disabled, wraps
 * it in a panel with a picker for another channel. Picking one stores nothing here: it navigates
 * to the new-rule path for that channel, so the choice is carried by the route.
 */
import { useNavigate } from "react-router";
import { Icon } from "@/design-system/icon/Icon";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Tag } from "@/design-system/tag/Tag";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { useChatChannelsStatus } from "@/services/channels/use-chat-channels-status";
import {
  CHAT_ROUTING_CHANNELS,
  type ChatRoutingChannel,
  getRoutingChannelIcon,
  getRoutingChannelLabel,
  isMessagingRoutingChannel,
} from "../chat-routing-channel";
import { ChatRoutingStrings } from "../chat-routing-strings";
import { ConditionPanel, ConditionSummary } from "./ConditionPanel";
import styles from "./RuleEditor.module.css";

const { label } = ChatRoutingStrings.editor.channelBlock;

interface ChannelBlockProps {
  channel: ChatRoutingChannel;
  /** An existing rule can't change its channel. */
  isDisabled: boolean;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
}

/**
 * `panel` holds `isOpen` and `onToggle`, which pass straight through, so the parent decides
 * whether the block is open.
 */
export function ChannelBlock({ channel, isDisabled, ...panel }: ChannelBlockProps) {
  const summary = (
    <ConditionSummary icon={ArrowsShuffle} label={`${label}:`}>
      <Tag leftNode={<Icon source={getRoutingChannelIcon(channel)} size="small" />}>
        {getRoutingChannelLabel(channel)}
      </Tag>
    </ConditionSummary>
  );
  if (isDisabled) return <div className={styles.locked}>{summary}</div>;
  return (
    <ConditionPanel {...panel} summary={summary} label={label}>
      <ChannelPicker channel={channel} />
    </ConditionPanel>
  );
}

function ChannelPicker({ channel }: { channel: ChatRoutingChannel }) {
  const navigate = useNavigate();
  const { connected, loading } = useChatChannelsStatus();
  // The current channel stays listed even if it is disconnected, so `selectedKey` has an option to
  // match. Non-messaging channels skip the connection check, and a messaging channel stays listed
  // while its status loads.
  const options = CHAT_ROUTING_CHANNELS.filter(
    (other) => other === channel || !isMessagingRoutingChannel(other) || connected[other] || loading[other],
  ).map((key) => ({ key, name: getRoutingChannelLabel(key), icon: getRoutingChannelIcon(key) }));
  // Picking the selected channel again does nothing. Another one replaces the history entry, so
  // Back doesn't step through every channel tried.
  return (
    <KeyPicker
      ariaLabel={label}
      searchMode="never"
      listFullWidth
      options={options}
      selectedKey={channel}
      onChange={(key) => key !== channel && navigate(chatRoutingPaths.newRule(key), { replace: true })}
    />
  );
}
