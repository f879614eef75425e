import { showToast } from "@/design-system/toast/toasts";
import { useLearnSkill } from "@/services/knowledge/skills.learn";
import { useKnowledgePage } from "./use-knowledge-page";

interface Options {
  id: string;
  canManageAiAgents: boolean;
  /** For a page that isn't open on a route of its own. */
  onClose?: () => void;
}

/** Learns a website again, and leads back to where it was opened from unless the user has left it already. */
export function useUpdateWebsiteSource({ id, canManageAiAgents, onClose }: Options) {
  const { navigateToKnowledgeRoot } = useKnowledgePage();
  const { mutate, isPending } = useLearnSkill({
    onError: () => showToast({ kind: "error", content: "Source could not be updated. Try again later." }),
  });
  function handleUpdate() {
    // Callbacks given here aren't called after an unmount.
    if (canManageAiAgents) mutate({ data: { id } }, { onSuccess: () => void (onClose ?? navigateToKnowledgeRoot)() });
  }
  return { handleUpdate, isPending };
}
