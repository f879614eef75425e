/*
 * Shows a notice when the account has AI agents and none of them is enabled. Users who may manage
 * the agents also get a button that leads to the agents' section. Once dismissed, the banner
 * renders nothing; showing it, closing it and using its button are each tracked.
 */
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { trackBannerAction, useTrackBannerDisplayed } from "../banners/banner-tracking";
import { useBannerInteractions } from "../banners/use-banner-interactions";
import { useReportAiAgents } from "../directories/use-directory-list";

const BANNER_ID = "ai-agent-not-accepting-chats";
const BANNER_NAME = "ai_agent_not_accepting_chats";

export function AiAgentNotAcceptingChatsBanner() {
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  const agents = useReportAiAgents() ?? [];
  const { dismissed, dismissBanner } = useBannerInteractions(BANNER_ID);
  // every() is true for an empty list, so the length check keeps the banner away while the agents
  // are unknown or when there are none.
  const isShown = !dismissed && agents.length > 0 && agents.every(({ enabled }) => !enabled);
  // This hook gets the flag and runs before the early return, since React doesn't allow a hook to
  // be skipped between renders.
  useTrackBannerDisplayed(BANNER_NAME, isShown);
  if (!isShown) return null;

  function close() {
    dismissBanner(BANNER_ID);
    trackBannerAction(BANNER_NAME, "dismiss");
  }
  function openAiAgents() {
    void navigate(getAiAgentPaths().section);
    trackBannerAction(BANNER_NAME, "enable_ai_agent");
  }
  return (
    <Alert
      kind="info"
      variant="inline"
      primaryButton={
        canManage ? { children: "Let AI handle chats", kind: "primary", onClick: openAiAgents } : undefined
      }
      onClose={close}
    >
      AI Agent isn't accepting chats.
    </Alert>
  );
}
