import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import { POST_MIGRATION_CHANNELS, POST_MIGRATION_SETUP, type PostMigrationChannel } from "./channel-error-configs";
import { useChatChannelErrorState } from "./use-chat-channel-error-state";

const SETUP_GUIDES: Record<PostMigrationChannel, string> = {
  whatsapp: HelpArticle.WHATSAPP_SETUP,
  instagram: HelpArticle.INSTAGRAM_SETUP,
  sms: HelpArticle.SMS_SETUP,
  telegram: HelpArticle.TELEGRAM_SETUP,
};

export const getChannelSetupGuideUrl = (channel: PostMigrationChannel): string => helpArticleUrl(SETUP_GUIDES[channel]);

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
