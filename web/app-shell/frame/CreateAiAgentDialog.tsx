import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useAutomationsStore } from "@/stores/automations";

const CreateAiAgentModal = lazyWithRetry(
  async () => (await import("@/ai-agents/create/CreateAiAgentModal")).CreateAiAgentModal,
);

/** The one place that renders the dialog for a new AI agent, which screens of several sections open. */
export function CreateAiAgentDialog() {
  const { currentModal, closeModal } = useAutomationsStore((state) => state.aiAgents);

  return (
    currentModal?.type === "create" && (
      <LazyDialog onClose={closeModal} errorMessage="Couldn't create an AI Agent. Check your connection and try again.">
        <CreateAiAgentModal onClose={closeModal} />
      </LazyDialog>
    )
  );
}
