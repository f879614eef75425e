import { showToast } from "@/design-system/toast/toasts";
import { useUpdateSkill } from "./skills.update";

const MAX_LENGTH = 120;

function getProblem(name: string): string | undefined {
  if (!name) return "Knowledge source name cannot be empty";
  if (name.length > MAX_LENGTH) return `Knowledge source name cannot exceed ${MAX_LENGTH} characters`;
}

/** Renames a website or file, and shows the new name while it is being saved. */
export function useRenameSource({ id, name }: { id: string; name: string }) {
  const { mutate, isPending, variables } = useUpdateSkill({
    onSuccess: () => showToast({ kind: "success", content: "Source renamed successfully" }),
    onError: () => showToast({ kind: "error", content: "Failed to rename source" }),
  });

  /** Returns whether the name is accepted. */
  function handleSaveName(input: string): boolean {
    const newName = input.trim();
    if (newName === name) return false;
    const problem = getProblem(newName);
    if (problem) showToast({ kind: "error", content: problem });
    else mutate({ data: { id, name: newName } });
    return !problem;
  }

  return { handleSaveName, isUpdatingSource: isPending, displayName: isPending ? variables.data.name : name };
}
