import { POST_MIGRATION_CHANNELS, POST_MIGRATION_SETUP, type PostMigrationChannel } from "./channel-error-configs";
import { useChatChannelErrorState } from "./use-chat-channel-error-state";

/** The channels that still need their one-time setup after the move from the legacy products. */
export function useChannelsNeedingSetup(): { channels: PostMigrationChannel[]; isLoading: boolean } {
  const states = {
    whatsapp: useChatChannelErrorState("whatsapp"),
    instagram: useChatChannelErrorState("instagram"),
    sms: useChatChannelErrorState("sms"),
    telegram: useChatChannelErrorState("telegram"),
  };
  return {
    channels: POST_MIGRATION_CHANNELS.filter((channel) => states[channel].errorConfig?.type === POST_MIGRATION_SETUP),
    isLoading: Object.values(states).some(({ isLoading }) => isLoading),
  };
}
