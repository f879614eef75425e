import { useState } from "react";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { useProfileAgent } from "../use-profile-agent";

export const MAX_INSTRUCTIONS_LENGTH = 10_000;

interface Draft {
  text: string;
  /** The saved text that the draft is compared with. */
  savedText: string;
  /** The agent that the user has started from. */
  opened: Partial<AiAgent>;
}

const hasChanged = ({ text, savedText }: Draft) => text.trim() !== savedText.trim();

/** The editor of the custom instructions. Unsaved text outlives a failed save and a colleague's change. */
export function useCustomInstructions({ onEnd }: { onEnd: () => void }) {
  const { agent } = useProfileAgent();
  const savedText = agent.custom_instructions_raw ?? "";
  const [draft, setDraft] = useState<Draft | null>(null);
  const { mutateAsync: patch } = usePatchAiAgent({ onSuccess: reportChange });
  const { run, isPending } = useAsyncAction();
  if (draft && draft.savedText !== savedText) setDraft(hasChanged(draft) ? { ...draft, savedText } : null);

  async function handleSave() {
    if (!draft || !hasChanged(draft)) return;
    const text = draft.text.trim().slice(0, MAX_INSTRUCTIONS_LENGTH);
    const isSaved = await run(
      () => patch({ data: { id: agent.id, custom_instructions_raw: text }, opened: draft.opened }),
      { errorMessage: getUnsavedMessage("AI Agent", "Couldn't save changes to prompt") },
    );
    if (!isSaved) return;
    onEnd();
    // What was typed while the request was under way stays in the editor.
    setDraft(
      (current) =>
        current && (current.text === draft.text ? null : { ...current, opened: { custom_instructions_raw: text } }),
    );
  }

  return {
    instructions: draft?.text ?? savedText,
    isEditing: draft !== null,
    hasChanges: draft !== null && hasChanged(draft),
    isSaving: isPending,
    startEditing: () => setDraft({ text: savedText, savedText, opened: agent }),
    handleChange: (text: string) => setDraft((current) => current && { ...current, text }),
    handleCancel() {
      onEnd();
      setDraft(null);
    },
    handleSave,
  };
}

function reportChange(): void {
  track().aiAgentInstructionChanged({ instruction_action: "updated", instruction_source: "manual" });
}
