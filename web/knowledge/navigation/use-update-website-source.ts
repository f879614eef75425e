import { showToast } from "@/design-system/toast/toasts";
import { useLearnSkill } from "@/services/knowledge/skills.learn";
import { useCopilotKnowledgeReferrer } from "./use-copilot-knowledge-referrer";
import { useKnowledgeReferrer } from "./use-knowledge-referrer";

interface Options {
  id: string;
  canManageAiAgents: boolean;
}

function useLearnAgain({ id, canManageAiAgents }: Options, onSuccess: () => unknown) {
  const { mutate, isPending } = useLearnSkill({
    onSuccess: () => void onSuccess(),
    onError: () => showToast({ kind: "error", content: "Source could not be updated. Try again later." }),
  });
  return { handleUpdate: () => canManageAiAgents && mutate({ data: { id } }), isPending };
}

/** Learns an AI agent's website again, and leads back to the list that it was opened from. */
export const useUpdateWebsiteSource = (options: Options) =>
  useLearnAgain(options, useKnowledgeReferrer().navigateToKnowledgeRoot);

/** The same for a website of the Copilot. */
export const useUpdateCopilotWebsiteSource = (options: Options) =>
  useLearnAgain(options, useCopilotKnowledgeReferrer().navigateToKnowledgeRoot);
