/*
 * Shows a notice for one selected campaign, with a way to the AI agent settings for users who may
 * manage agents. Whoever opens it puts the campaign, and an agent id if there is one, into the
 * context created here; the modal renders from that selection and disappears when it is cleared.
 * Both ways out record their own event for the campaign before they close.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AiAgent } from "@/icons/lib/AiAgent";
import { getAiAgentProfilePath } from "@/services/ai-agents/agents/ai-agent-links";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { CampaignAnalyticsElement } from "../campaign-analytics";
import { createModalContext } from "../create-modal-context";
import type { Campaign } from "../model/campaign.types";
import { trackCampaignAction } from "../track-campaign-action";

const TITLE = "Campaign is on, waiting for AI Agent";

interface Selection {
  selectedCampaign: Campaign;
  /** The team's AI agent, when it has a disabled one. */
  selectedAgentId?: string;
}

/**
 * The provider has to wrap the modal as well as whatever opens it, since they share its one
 * selection. Outside it the hook throws this message.
 */
export const [AiAgentOffModalProvider, useAiAgentOffModalContext] = createModalContext<Selection>(
  "useAiAgentOffModalContext must be used within an AiAgentOffModalProvider",
);

/** Says that a started AI campaign has no AI agent to send it. Renders nothing while closed. */
export function AiAgentOffModal() {
  const { selection, close } = useAiAgentOffModalContext();
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  // Stays below the hooks, which React needs in the same order on each render, whether the modal
  // is open or closed.
  if (!selection) return null;
  const { selectedCampaign, selectedAgentId } = selection;

  // Serves "Maybe later", "Got it" and the modal's own onClose, so they all count as the same
  // dismissal.
  const dismiss = () => {
    trackCampaignAction(CampaignAnalyticsElement.AiAgentOffDismissed, selectedCampaign);
    close();
  };
  // Closes without going through dismiss, so a visit to the settings isn't recorded as a dismissal
  // too. The explicit close matters because the selection lives in the provider, which can stay
  // mounted across the navigation.
  const openSettings = () => {
    trackCampaignAction(CampaignAnalyticsElement.AiAgentOffSettingsClicked, selectedCampaign);
    close();
    // With an agent id the user lands on that agent's profile; without one, on the base page of
    // the AI agents.
    void navigate(selectedAgentId ? getAiAgentProfilePath(selectedAgentId) : getAiAgentPaths().base);
  };

  return (
    <ModalPortal>
      <Modal size="small" aria-label={TITLE} onClose={dismiss}>
        <ModalActionContent
          title={TITLE}
          icon={<Icon source={AiAgent} size="xxlarge" color={DesignToken.ContentBasicPurple} />}
          actions={
            canManage ? (
              <>
                <Button kind="secondary" size="lg" onClick={dismiss}>
                  Maybe later
                </Button>
                <Button kind="primary" size="lg" onClick={openSettings}>
                  Go to AI Agents settings
                </Button>
              </>
            ) : (
              <Button kind="primary" size="lg" onClick={dismiss}>
                Got it
              </Button>
            )
          }
        >
          <Text as="div" textWrap="balance">
            Your campaign needs an enabled AI Agent in the same team to send messages.{" "}
            {canManage ? "Go to AI Agent settings to create or enable one." : "Ask an admin to create or enable one."}
          </Text>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
