/*
 * Collects the error state of four channels and keeps the channels whose configuration is the
 * post-migration setup.
 */
import {
  isPostMigrationSetupConfig,
  POST_MIGRATION_CHANNELS,
  type PostMigrationChannel,
} from "./channel-error-configs";
import { useChatChannelErrorState } from "./use-chat-channel-error-state";

/** The channels that still need their one-time setup after the move from the legacy products. */
export function useChannelsNeedingSetup(): { channels: PostMigrationChannel[]; isLoading: boolean } {
  // The hooks are written out so that their number and order never change. A channel added to
  // POST_MIGRATION_CHANNELS needs its own entry here.
  const states = {
    whatsapp: useChatChannelErrorState("whatsapp"),
    instagram: useChatChannelErrorState("instagram"),
    sms: useChatChannelErrorState("sms"),
    telegram: useChatChannelErrorState("telegram"),
  };
  return {
    channels: POST_MIGRATION_CHANNELS.filter((channel) => isPostMigrationSetupConfig(states[channel].errorConfig)),
    isLoading: Object.values(states).some(({ isLoading }) => isLoading),
  };
}
