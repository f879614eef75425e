import type { CopilotHistoryEvent } from "@/services/copilot/copilot-chat.types";
import type { AreaState } from "../../core/workspace";

interface CopilotData {
  /** By account id and context id, joined with a slash. */
  copilotThreads: Map<string, CopilotHistoryEvent[]>;
}

declare module "../../core/workspace" {
  interface Workspace extends CopilotData {}
}

export const state: AreaState<CopilotData> = { createSample: () => ({ copilotThreads: new Map() }) };
