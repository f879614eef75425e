import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import type { Author } from "../messages/use-authors";

export const COPILOT_USER_ID = "copilot";

/** The author of summaries. */
export const getCopilotAuthor = (): Author => ({
  id: COPILOT_USER_ID,
  name: "Copilot",
  avatar: joinUrl("copilot/copilot-logo.svg", getConfig().cdn.ruxoPath),
  kind: "agent",
  isCurrentAgent: false,
  isAiAgent: false,
  isInChat: true,
});
