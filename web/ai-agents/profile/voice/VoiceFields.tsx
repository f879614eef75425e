/*
 * Connects two settings of the open agent, tone and answer length, to select fields that save on
 * choice. `useAgentSetting` returns the value being saved while the request runs, so the field
 * shows the new choice at once and goes back to the agent's own value if saving fails. Tracking
 * waits for a successful save.
 */
import { track } from "@/services/analytics/analytics.instance";
import { ANSWER_LENGTH_OPTIONS, TONE_OPTIONS } from "../../create/voice-options";
import { useAgentSetting } from "../use-agent-setting";
import { useProfileAgent } from "../use-profile-agent";
import { ProfileSelectField } from "./ProfileSelectField";

/**
 * Shows the first option when the agent's tone matches none in the list.
 */
export function ToneOfVoiceField() {
  const { agent, canManage } = useProfileAgent();
  const { value, save } = useAgentSetting(agent, {
    name: "tone_of_voice",
    errorMessage: "Couldn't save tone of voice.",
    onSaved(tone) {
      const option = TONE_OPTIONS.find((candidate) => candidate.value === tone);
      // Tone is tracked by its label in lower case, whereas answer length is tracked by its value.
      track().aiAgentToneChanged({ ai_agent_tone: option?.label.toLowerCase() });
    },
  });
  return (
    <ProfileSelectField
      label="Tone of voice"
      items={TONE_OPTIONS}
      disabled={!canManage}
      selected={TONE_OPTIONS.find((option) => option.value === value) ?? TONE_OPTIONS[0]}
      onSelectChange={(tone) => save(tone)}
    />
  );
}

export function AnswerLengthField() {
  const { agent, canManage } = useProfileAgent();
  const { value, save } = useAgentSetting(agent, {
    name: "answer_length",
    errorMessage: "Couldn't save answer length.",
    onSaved(length) {
      const option = ANSWER_LENGTH_OPTIONS.find((candidate) => candidate.value === length);
      // A length outside the list isn't tracked.
      if (option) track().aiAgentAnswerLengthChanged({ ai_agent_answer_length: option.value });
    },
  });
  // The value is lower-cased before it is compared, so its case doesn't matter. Without a match
  // the second option is shown.
  return (
    <ProfileSelectField
      label="Answer length"
      items={ANSWER_LENGTH_OPTIONS}
      disabled={!canManage}
      selected={
        ANSWER_LENGTH_OPTIONS.find((option) => option.value === value?.toLowerCase()) ?? ANSWER_LENGTH_OPTIONS[1]
      }
      onSelectChange={(length) => save(length)}
    />
  );
}
