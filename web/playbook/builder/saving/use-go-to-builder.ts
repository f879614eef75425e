/*
 * Saves the planned skill as a draft where there is one, then opens it in the creator under its
 * new id. The navigation carries the skill's origin in the path and the exit mark in its history
 * state.
 */
import { useNavigate } from "react-router";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { withSkillOrigin } from "@/foundation/paths/skill-origin";
import { hasSkillDraft, useSkillBuilderStore } from "../conversation/skill-builder-store";
import { useSkillOriginParam } from "../entry/use-skill-origin";
import { BUILDER_EXIT } from "./builder-exit";
import { useCreateSkillMutation } from "./use-create-skill-mutation";

/** Goes on in the workflow creator, with what the conversation has planned so far as a draft. */
export function useGoToBuilder() {
  const navigate = useNavigate();
  const from = useSkillOriginParam();
  const { mutate, isPending: isGoingToBuilder } = useCreateSkillMutation();
  const open = (workflowId: string) =>
    void navigate(withSkillOrigin(creatorPath(workflowId), from), { state: BUILDER_EXIT });

  function goToBuilder(): void {
    // Read at the time of the click, so the component needn't re-render with the conversation.
    const state = useSkillBuilderStore.getState();
    // Without a session or a draft there is nothing to save, and the creator opens empty.
    // Otherwise it opens on success only, so a failed save leaves the user in the conversation.
    if (state.sessionId === null || !hasSkillDraft(state)) open("new");
    else mutate({ data: { session_id: state.sessionId, draft: true } }, { onSuccess: ({ id }) => open(id) });
  }

  return { goToBuilder, isGoingToBuilder };
}
