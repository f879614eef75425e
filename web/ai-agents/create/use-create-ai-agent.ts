/*
 * Turns the dialog's values into a new agent with two requests: the first creates it, the second
 * patches in the goal's instructions. If the first fails, the caller gets the rejection and the
 * dialog stays open for a retry. Once the agent exists, a failed patch only changes the toast, and
 * closing and navigation go ahead.
 */
import { useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useCreateAiAgentMutation } from "@/services/ai-agents/agents/agents.create";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { AnswerLength, ToneOfVoice } from "@/services/ai-agents/agents/ai-agent-voice";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { track } from "@/services/analytics/analytics.instance";
import { toAgentTeamIds } from "./chatting-teams";
import { type AiAgentGoal, aiAgentGoalPresets } from "./goal-presets";

export interface NewAiAgent {
  agentName: string;
  toneOfVoice: ToneOfVoice;
  /** Without the general team. */
  teams: string[];
  intent: AiAgentGoal | null;
}

/** Analytics has tones of its own. */
const ANALYTICS_TONES: Record<ToneOfVoice, string> = {
  [ToneOfVoice.Neutral]: "polite",
  [ToneOfVoice.Direct]: "concise",
  [ToneOfVoice.Humorous]: "casual",
  [ToneOfVoice.Professional]: "professional",
  [ToneOfVoice.AiDetected]: "friendly",
  [ToneOfVoice.Friendly]: "friendly",
};

/** Creates an agent with its goal's instructions, closes the dialog and opens the agent's launch guide. */
export function useCreateAiAgent({ onClose }: { onClose: () => void }) {
  const navigate = useNavigate();
  const { mutateAsync: create } = useCreateAiAgentMutation();
  const { mutateAsync: patch } = usePatchAiAgent();

  // Catches its own failure because the agent already exists: a rejection would make the form
  // report a failed creation, and trying again would create a second agent.
  async function applyInstructions(id: string, custom_instructions_raw: string): Promise<void> {
    try {
      await patch({ data: { id, custom_instructions_raw } });
      showToast({ kind: "success", content: "AI Agent created." });
    } catch {
      showToast({ kind: "error", content: "AI Agent was created, but default setup could not be applied." });
    }
  }

  /** Rejects if no agent was created. */
  async function createAiAgent({ agentName, toneOfVoice, teams: pickedTeams, intent }: NewAiAgent): Promise<void> {
    if (!intent) return;
    const { defaultName, instructions } = aiAgentGoalPresets[intent];
    // Trimmed before the comparison with the default name too, so spaces around a preset don't
    // count as a change.
    const name = agentName.trim();
    // Picks of ["3", "7"] become [0, 3, 7], so the `group_count` reported below is 3.
    const teams = toAgentTeamIds(pickedTeams);
    const { id } = await create({
      data: {
        name,
        language_codes: [],
        tone_of_voice: toneOfVoice,
        answer_length: AnswerLength.Standard,
        type: "User",
        teams,
      },
    });
    // Tracked before the patch, so the creation is counted even if the instructions can't be
    // applied.
    track().aiAgentCreated({
      ai_agent_tone: ANALYTICS_TONES[toneOfVoice],
      group_count: teams.length,
      is_name_modified: name !== defaultName,
      onboarding_use_case: intent,
    });
    await applyInstructions(id, instructions);
    onClose();
    void navigate(getAiAgentPaths().agent(id, "launch-guide"));
  }
  return { createAiAgent };
}
