import { useIsMutating } from "@tanstack/react-query";
import { showToast } from "@/design-system/toast/toasts";
import { createMutationHook } from "@/foundation/query/resource";
import { createWorkflow } from "@/services/workflows/workflows.update";
import type { SkillDraft } from "@/services/workflows/workflows-api.types";

const CREATE_SKILL = ["skill-builder", "create-skill"];

const useCreate = createMutationHook({
  mutationKey: CREATE_SKILL,
  mutationFn: ({ data }: { data: SkillDraft }) => createWorkflow(data),
});

/** Saves the skill that the conversation has planned, and refreshes the skill lists. */
export const useCreateSkillMutation = () =>
  useCreate({ onError: () => void showToast({ kind: "error", content: "Failed to create skill" }) });

/** The skill is being saved, after which the page is left. */
export const useIsBuilderBusy = (): boolean => useIsMutating({ mutationKey: CREATE_SKILL }) > 0;
