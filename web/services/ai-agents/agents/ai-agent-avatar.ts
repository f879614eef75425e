import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";

export const getDefaultAiAgentAvatarUrl = (): string =>
  joinUrl("ai-agents/default-avatar.svg", getConfig().cdn.ruxoPath);

/** The agent's own image, or else the default one. */
export const getAiAgentAvatarUrl = (avatar: string | null | undefined): string =>
  avatar || getDefaultAiAgentAvatarUrl();
