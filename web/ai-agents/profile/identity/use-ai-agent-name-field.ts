/*
 * Runs the name field: typed text is validated after a pause, and Enter or blur commits it. A
 * commit closes the field at once and saves in the background, so a failed save has to put the
 * shown name back. `savedName` remembers the agent's name from the last render, which is how a
 * change from outside is noticed.
 */
import { type KeyboardEvent, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { track } from "@/services/analytics/analytics.instance";
import { useUnsavedText } from "@/stores/unsaved-texts";
import { getAgentNameError } from "../../create/ai-agent-name";
import { useAgentSetting } from "../use-agent-setting";
import { useProfileAgent } from "../use-profile-agent";

const VALIDATION_DELAY = 300;

/** The name as a field of the profile. It stays open while the name is invalid. */
export function useAiAgentNameField({ onKeyboardEnd }: { onKeyboardEnd: () => void }) {
  const { agent } = useProfileAgent();
  const [name, setName] = useState(agent.name);
  const [savedName, setSavedName] = useState(agent.name);
  const [isEditing, setIsEditing] = useState(false);
  const [openedWith, setOpenedWith] = useState(name);
  const [error, setError] = useState<string | null>(null);
  const { value: latestName = "", save } = useAgentSetting(agent, {
    name: "name",
    errorMessage: "Couldn't save agent name.",
    onSaved: () => track().aiAgentNameEdited(),
  });
  const unsaved = useUnsavedText({ field: `${agent.id} name`, value: latestName, onSave: (value) => save(value) });
  const validate = (value: string) => {
    const message = getAgentNameError(value) ?? null;
    setError(message);
    return !message;
  };
  const validateSoon = useDebouncedCallback(validate, VALIDATION_DELAY);

  if (agent.name !== savedName) {
    // Set first, so that the rerender which React starts at once doesn't come back here. Example:
    // the field opened with "Fern" and the agent becomes "Theirs". With "Mine" typed, the field
    // stays as it is; with nothing typed, it takes "Theirs" and closes.
    setSavedName(agent.name);
    // Neither a colleague's change nor the agent's own, saved late, takes away what is being typed.
    if (agent.name !== name && (!isEditing || name === openedWith)) {
      setName(agent.name);
      setError(null);
      setIsEditing(false);
    }
  }

  /** Returns whether the field has closed. */
  function commit(): boolean {
    // A check still pending from the last keystroke would otherwise set its result after the
    // commit.
    validateSoon.cancel();
    const committed = name.trim();
    if (!validate(committed)) return false;
    setIsEditing(false);
    setName(committed);
    void unsaved.save(committed, openedWith).then((isSaved) => {
      // Goes back only if the committed name is still the one shown, so text typed since then
      // survives a late failure.
      if (!isSaved) setName((current) => (current === committed ? agent.name : current));
    });
    return true;
  }

  return {
    name,
    error,
    isEditing,
    startEditing() {
      setOpenedWith(name);
      setName(unsaved.keeper.draft?.value ?? name);
      setIsEditing(true);
    },
    handleNameChange(value: string) {
      setName(value);
      // The old message goes with the first new character, and the delayed check brings one back
      // if it is still due.
      setError(null);
      validateSoon(value);
    },
    handleNameBlur: commit,
    handleKeyDown(event: KeyboardEvent) {
      if (event.key !== "Enter" || isComposing(event)) return;
      event.preventDefault();
      // With an invalid name the field stays open, and the input has to keep the focus.
      if (commit()) onKeyboardEnd();
    },
  };
}
