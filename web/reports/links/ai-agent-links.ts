/*
 * Reads the flag on each call, not at module load, to choose the paths.
 */
import { buildAiAgentPaths } from "@/foundation/paths/ai-agent-paths";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

export const getAiAgentPaths = () =>
  buildAiAgentPaths({ inSettings: environmentFlags().isEnabled(EnvironmentFlag.TeamsAndTeammatesInSettings) });
