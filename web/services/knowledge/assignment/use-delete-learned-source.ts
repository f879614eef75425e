import { useRemoveSkill } from "../skills.remove";
import { useSourceAssignment } from "./use-source-assignment";

/** Returns a function that deletes a website or file, also for the AI agents that have it. */
export function useDeleteLearnedSource(id: string): () => Promise<void> {
  const { mutateAsync: removeSkill } = useRemoveSkill();
  const { currentPublicAgentsAssignedIds, applySourceAssignments } = useSourceAssignment({ sourceId: id });
  return async () => {
    const unassignIds = [...currentPublicAgentsAssignedIds];
    await removeSkill({ data: { id } });
    // The source is gone, whatever comes of this.
    if (unassignIds.length > 0) applySourceAssignments({ assignIds: [], unassignIds });
  };
}
