import { useState } from "react";
import { track } from "@/services/analytics/analytics.instance";
import { useAgentSetting } from "../use-agent-setting";
import { useProfileAgent } from "../use-profile-agent";

export const MAX_INSTRUCTIONS_LENGTH = 10_000;

interface Draft {
  text: string;
  /** The saved text that the draft is compared with. */
  savedText: string;
}

const hasChanged = ({ text, savedText }: Draft) => text.trim() !== savedText.trim();

/** The editor of the custom instructions. Unsaved text outlives a failed save and a colleague's change. */
export function useCustomInstructions({ onEnd }: { onEnd: () => void }) {
  const { agent } = useProfileAgent();
  const savedText = agent.custom_instructions_raw ?? "";
  const [draft, setDraft] = useState<Draft | null>(null);
  const { save, isPending } = useAgentSetting(agent, {
    name: "custom_instructions_raw",
    errorMessage: "Couldn't save changes to prompt",
    onSaved: reportChange,
  });
  if (draft && draft.savedText !== savedText) setDraft(hasChanged(draft) ? { ...draft, savedText } : null);

  function handleSave() {
    if (!draft || !hasChanged(draft) || isPending) return;
    // What was typed while the request was under way stays in the editor.
    const onSuccess = () => {
      onEnd();
      setDraft((current) => (current?.text === draft.text ? null : current));
    };
    save(draft.text.trim().slice(0, MAX_INSTRUCTIONS_LENGTH), { onSuccess });
  }

  return {
    instructions: draft?.text ?? savedText,
    isEditing: draft !== null,
    hasChanges: draft !== null && hasChanged(draft),
    isSaving: isPending,
    startEditing: () => setDraft({ text: savedText, savedText }),
    handleChange: (text: string) => setDraft({ text, savedText }),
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
