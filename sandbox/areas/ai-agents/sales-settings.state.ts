import type { SalesSkillSettingsUpdate } from "@/services/upsell/skill-settings.instance";
import type { AreaState } from "../../core/workspace";

interface SalesSettingsData {
  /** By AI agent; an agent without a record sells nothing. */
  salesSettings: Map<string, SalesSkillSettingsUpdate>;
}

declare module "../../core/workspace" {
  interface Workspace extends SalesSettingsData {}
}

export const state: AreaState<SalesSettingsData> = { createSample: () => ({ salesSettings: new Map() }) };
