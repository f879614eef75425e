/*
 * Saves the planned skill with `draft: false` and, once that has succeeded, navigates to the
 * origin with the exit mark.
 */
import { useNavigate } from "react-router";
import { canActivateSkill, useSkillBuilderStore } from "../conversation/skill-builder-store";
import { useSkillOrigin } from "../entry/use-skill-origin";
import { BUILDER_EXIT } from "./builder-exit";
import { useCreateSkillMutation } from "./use-create-skill-mutation";

/** Puts the finished skill to work, and returns to where the builder was opened. */
export function useSaveAndActivateSkill() {
  const navigate = useNavigate();
  const origin = useSkillOrigin();
  const { mutate, isPending: isSaving } = useCreateSkillMutation();

  function saveAndActivate(): void {
    const state = useSkillBuilderStore.getState();
    // Guards custom triggers that stay clickable too early, and narrows `sessionId` to a value for
    // the request.
    if (state.sessionId === null || !canActivateSkill(state)) return;
    // A failed save doesn't navigate, so the conversation stays and the save can be repeated.
    mutate(
      { data: { session_id: state.sessionId, draft: false } },
      { onSuccess: () => void navigate(origin, { state: BUILDER_EXIT }) },
    );
  }

  return { saveAndActivate, isSaving };
}
