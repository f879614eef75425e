/*
 * Asks the viewer to choose between turning the agent on anyway and going to its knowledge tab
 * first. Confirming leaves the modal open, with a spinner on the button, until the parent removes
 * it. Going to the knowledge tab closes it and sends no status change. Failed sources change the
 * wording, while the buttons do the same in both cases.
 */
import { useNavigate, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { Book } from "@/icons/lib/Book";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";

interface EnableWithoutSourcesModalProps {
  onClose: () => void;
  /** Turns the agent on all the same. */
  onConfirm: () => void;
  /**
   * While true, both buttons are disabled and the modal gets no close handler, so it stays until
   * the request has settled.
   */
  isPending: boolean;
  /**
   * Tells "sources were added but failed" from "there are none to use", so that the viewer is
   * asked to review or to add.
   */
  hasAnyFailedSources?: boolean;
}

/** Asks before an agent is turned on that has nothing to answer from. */
export function EnableWithoutSourcesModal({
  onClose,
  onConfirm,
  isPending,
  hasAnyFailedSources = false,
}: EnableWithoutSourcesModalProps) {
  // The id comes from the route, not from a prop, so the modal has to be rendered under a route
  // with an `agentId` parameter.
  const { agentId = "" } = useParams();
  const navigate = useNavigate();

  // Closes first, because the parent may stay mounted across the change of tab and would otherwise
  // keep the modal open over the knowledge page.
  function openKnowledge() {
    onClose();
    void navigate(getAiAgentPaths().agent(agentId, AiAgentTab.knowledge.path));
  }

  return (
    <ModalPortal>
      <Modal size="small" onClose={isPending ? undefined : onClose}>
        <ModalActionContent
          icon={<Icon source={Book} size={48} color={DesignToken.ContentBasicDisabled} />}
          title={hasAnyFailedSources ? "Review your knowledge sources" : "Help your AI Agent give better answers"}
          actions={
            <>
              <Button size="lg" disabled={isPending} loading={isPending} onClick={onConfirm}>
                Turn on anyway
              </Button>
              <Button kind="primary" size="lg" disabled={isPending} onClick={openKnowledge}>
                {hasAnyFailedSources ? "Review sources" : "Add knowledge source"}
              </Button>
            </>
          }
        >
          {hasAnyFailedSources
            ? "Knowledge sources you added encountered an error and couldn't be processed. Review and fix any issues before activating your AI Agent for more accurate answers."
            : "Without knowledge sources, AI Agent uses general knowledge only. Add your content to improve accuracy and match your brand."}
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
