import { CHAT_CHANNELS } from "@/services/channels/chat-channels";
import { type ChannelStatus, toChannelStatusId, useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";

/** The channels on which AI agents answer, in the order of the launch guide. */
const AI_AGENT_CHANNELS: readonly ChannelStatus["id"][] = ["website-widget", ...CHAT_CHANNELS.map(toChannelStatusId)];

interface OperationalChannels {
  /** Connected and without an error. */
  operationalChannelIds: ReadonlySet<ChannelStatus["id"]>;
  /** A connected channel has stopped working. */
  hasDisconnectedChannel: boolean;
  isSettled: boolean;
}

export function useOperationalChannels(): OperationalChannels {
  const statuses = useChannelStatuses();
  const errorStates = {
    "facebook-messenger": useChatChannelErrorState("messenger"),
    twilio: useChatChannelErrorState("twilio"),
    whatsapp: useChatChannelErrorState("whatsapp"),
    instagram: useChatChannelErrorState("instagram"),
    telegram: useChatChannelErrorState("telegram"),
    sms: useChatChannelErrorState("sms"),
  };
  const isFailing = (id: ChannelStatus["id"]) =>
    id in errorStates && errorStates[id as keyof typeof errorStates].errorConfig?.kind === "error";
  const active = AI_AGENT_CHANNELS.filter((id) => statuses.some((status) => status.id === id && status.isActive));
  return {
    operationalChannelIds: new Set(active.filter((id) => !isFailing(id))),
    hasDisconnectedChannel: active.some(isFailing),
    isSettled:
      statuses.every(({ isLoading }) => !isLoading) && Object.values(errorStates).every(({ isLoading }) => !isLoading),
  };
}
