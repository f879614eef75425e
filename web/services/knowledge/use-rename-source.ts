import { showToast } from "@/design-system/toast/toasts";
import { useUpdateSkill } from "./skills.update";

const MAX_LENGTH = 120;

/** Renames a website or file, and shows the new name while it is being saved. */
export function useRenameSource({ id, name }: { id: string; name: string }) {
  const { mutate, isPending, variables } = useUpdateSkill({
    onSuccess: () => showToast({ kind: "success", content: "Source renamed successfully" }),
    onError: () => showToast({ kind: "error", content: "Failed to rename source" }),
  });

  function handleSaveName(input: string): void {
    const newName = input.trim();
    if (newName === name) return;
    if (!newName) {
      showToast({ kind: "error", content: "Knowledge source name cannot be empty" });
    } else if (newName.length > MAX_LENGTH) {
      showToast({ kind: "error", content: `Knowledge source name cannot exceed ${MAX_LENGTH} characters` });
    } else {
      mutate({ data: { id, name: newName } });
    }
  }

  return { handleSaveName, isUpdatingSource: isPending, displayName: isPending ? variables.data.name : name };
}
