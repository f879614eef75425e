import { Alert } from "@/design-system/alert/Alert";
import { trackBannerAction, useTrackBannerDisplayed } from "../banners/banner-tracking";
import { useBannerInteractions } from "../banners/use-banner-interactions";
import { useReportAiAgents } from "../directories/use-directory-list";

const BANNER_ID = "ai-agent-not-accepting-chats";
const BANNER_NAME = "ai_agent_not_accepting_chats";

export function AiAgentNotAcceptingChatsBanner() {
  const agents = useReportAiAgents() ?? [];
  const { dismissed, dismissBanner } = useBannerInteractions(BANNER_ID);
  const isShown = !dismissed && agents.length > 0 && agents.every(({ enabled }) => !enabled);
  useTrackBannerDisplayed(BANNER_NAME, isShown);
  if (!isShown) return null;

  function close() {
    dismissBanner(BANNER_ID);
    trackBannerAction(BANNER_NAME, "dismiss");
  }
  return (
    <Alert kind="info" variant="inline" onClose={close}>
      AI Agent isn't accepting chats.
    </Alert>
  );
}
