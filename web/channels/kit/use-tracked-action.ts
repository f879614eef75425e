import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import type { ChannelAnalyticsAction } from "../analytics/channel-events";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";

interface Place {
  location?: string;
  placement?: string;
}

/** Returns a function that awaits a request and tracks its outcome as `success` or `failed`. It rethrows a failure. */
export function useTrackedAction(channel: ChatChannel, { location = "settings", placement }: Place = {}) {
  const analytics = useOmnichannelAnalytics(channel);
  return async <Result>(action: ChannelAnalyticsAction, request: Promise<Result>): Promise<Result> => {
    try {
      const result = await request;
      analytics.trackChannelActionButtonClicked(location, action, "success", placement);
      return result;
    } catch (error) {
      analytics.trackChannelActionButtonClicked(location, action, "failed", placement);
      throw error;
    }
  };
}
