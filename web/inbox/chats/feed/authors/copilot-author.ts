import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { COPILOT_USER_ID } from "@/services/copilot/copilot-event-factories";
import type { Author } from "../messages/use-authors";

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
