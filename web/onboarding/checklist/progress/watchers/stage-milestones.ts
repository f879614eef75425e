import type { ChecklistStage } from "../../model/checklist-stage";

export const Milestone = { ChannelLive: "channel_live", FirstGoal: "first_goal" } as const;

/** What a workspace has reached by each stage. */
export const stageMilestones: Record<ChecklistStage, string[]> = {
  "get-started": [],
  "reach-first-goal": [Milestone.ChannelLive],
  "keep-growing": [Milestone.ChannelLive, Milestone.FirstGoal],
};
