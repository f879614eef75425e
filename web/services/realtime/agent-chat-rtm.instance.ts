/*
 * Provides the app's shared socket client, wired to the configuration, the stored region and the
 * auth service.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { authService } from "../auth/auth.instance";
import { tokenStorage } from "../auth/token-storage.instance";
import { createAgentChatRtm } from "./agent-chat-rtm";
import { buildAgentChatRtmUrl } from "./agent-chat-rtm-url";

export const agentChatRtm = singleton(() =>
  createAgentChatRtm({
    // Both options are functions, so the URL and the token are read when the client asks for them.
    getUrl: () => buildAgentChatRtmUrl({ baseUrl: getConfig().api.quintaro, getRegion: tokenStorage().getRegion }),
    getAccessToken: () => authService().getAccessToken(),
  }),
);
