/*
 * Holds the text of a name edit in the profile's header and saves it when the edit ends. `edited`
 * is the only switch: null means closed, and any string, even an empty one, means open. Enter and
 * blur both finish the edit, while Escape cancels it together with the kept draft.
 */
import { type KeyboardEvent, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { track } from "@/services/analytics/analytics.instance";
import { useUnsavedText } from "@/stores/unsaved-texts";
import { getAgentNameError } from "../../create/ai-agent-name";
import { useAgentSetting } from "../use-agent-setting";
import { useProfileAgent } from "../use-profile-agent";

/** The name in the profile's header. An invalid one is dropped, and the saved one shows again. */
export function useAiAgentIdentityName({ onKeyboardEnd }: { onKeyboardEnd: () => void }) {
  const { agent } = useProfileAgent();
  const [edited, setEdited] = useState<string | null>(null);
  const [openedWith, setOpenedWith] = useState(agent.name);
  const { value: shown = "", save } = useAgentSetting(agent, {
    name: "name",
    onSaved: () => track().aiAgentNameEdited(),
  });

  const unsaved = useUnsavedText({ field: `${agent.id} name`, value: shown, onSave: (name) => save(name) });

  function finishEditing() {
    // Once the edit has closed, a later blur finds null here and saves nothing.
    if (edited === null) return;
    setEdited(null);
    const name = edited.trim();
    // The name that the edit began with goes along, so that a change made meanwhile can be
    // noticed.
    if (!getAgentNameError(name)) void unsaved.save(name, openedWith);
  }

  function cancel() {
    setEdited(null);
    unsaved.keeper.onCancel();
  }

  return {
    name: edited ?? shown,
    error: edited === null ? undefined : getAgentNameError(edited),
    isEditing: edited !== null,
    startEditing() {
      setOpenedWith(shown);
      // A draft that was kept fills the input in place of the saved name, yet `openedWith` still
      // records the saved one.
      setEdited(unsaved.keeper.draft?.value ?? shown);
    },
    handleNameChange: setEdited,
    finishEditing,
    handleKeyDown(event: KeyboardEvent) {
      // An Enter that only confirms an input method's composition must not end the edit.
      if (isComposing(event) || (event.key !== "Enter" && event.key !== "Escape")) return;
      event.preventDefault();
      onKeyboardEnd();
      if (event.key === "Enter") finishEditing();
      else cancel();
    },
  };
}
