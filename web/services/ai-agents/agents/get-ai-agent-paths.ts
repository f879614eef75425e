import { buildAiAgentPaths } from "@/foundation/paths/ai-agent-paths";
import { EnvironmentFlag, environmentFlags } from "../../flags/environment-flags.instance";

/** The paths of the AI agents section where it stands in this environment. */
export const getAiAgentPaths = () =>
  buildAiAgentPaths({ inSettings: environmentFlags().isEnabled(EnvironmentFlag.TeamsAndTeammatesInSettings) });
