import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useAutomationsStore } from "@/stores/automations";

const CreateAiAgentModal = lazyWithRetry(
  async () => (await import("@/ai-agents/create/CreateAiAgentModal")).CreateAiAgentModal,
);

/** The one place that renders the dialog for a new AI agent, which screens of several sections open. */
export function CreateAiAgentDialog() {
  const { currentModal, closeModal } = useAutomationsStore((state) => state.aiAgents);

  function handleError(error: unknown): void {
    logError("Failed to open the dialog for a new AI agent:", error);
    showToast({ kind: "error", content: "Couldn't create an AI Agent. Check your connection and try again." });
    closeModal();
  }

  return (
    currentModal?.type === "create" && (
      <ContentBoundary onError={handleError}>
        <CreateAiAgentModal onClose={closeModal} />
      </ContentBoundary>
    )
  );
}
