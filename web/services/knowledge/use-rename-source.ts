/*
 * Checks a new name, sends it through useUpdateSkill and reports the outcome in a toast. Callers
 * get a boolean and never have to catch a failed save.
 */
import { showToast } from "@/design-system/toast/toasts";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { getConflictMessage } from "@/foundation/query/text-conflict-error";
import { useUpdateSkill } from "./skills.update";

const MAX_LENGTH = 120;

/**
 * Returns undefined for a valid name. A name of 120 characters passes, one of 121 doesn't.
 */
function getProblem(name: string): string | undefined {
  if (!name) return "Knowledge source name cannot be empty";
  if (name.length > MAX_LENGTH) return `Knowledge source name cannot exceed ${MAX_LENGTH} characters`;
}

const getMessage = getUnsavedMessage("source", "Failed to rename source");

/** Renames a website or file, and shows the new name while it is being saved. */
export function useRenameSource({ id, name }: { id: string; name: string }) {
  const { mutateAsync, isPending, variables } = useUpdateSkill({
    onSuccess: () => showToast({ kind: "success", content: "Source renamed successfully" }),
    onError: (error) => showToast({ kind: "error", content: getConflictMessage(error, getMessage(error)) }),
  });

  /** Resolves to whether the name was saved. */
  async function handleSaveName(input: string, opened = name): Promise<boolean> {
    // Trimmed before the checks, so a name of spaces counts as empty and added outer spaces count
    // as no change, which returns false without a toast.
    const newName = input.trim();
    if (newName === name) return false;
    const problem = getProblem(newName);
    if (!problem)
      return mutateAsync({ data: { id, name: newName }, opened }).then(
        () => true,
        () => false,
      );
    showToast({ kind: "error", content: problem });
    return false;
  }

  // `variables` is only read while a save is pending, when it is sure to be set. After a failure
  // the old name shows again.
  return { handleSaveName, isUpdatingSource: isPending, displayName: isPending ? variables.data.name : name };
}
