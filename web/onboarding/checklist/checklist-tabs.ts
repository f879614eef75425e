/*
 * Ties each stage to the tab that shows it. The get-started tab is imported along with this table,
 * while the code of the other two is imported on demand.
 */
import type { ComponentType } from "react";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { GetStartedTab } from "./get-started/GetStartedTab";
import type { ChecklistStage } from "./model/checklist-stage";

export interface ChecklistTab {
  /**
   * Repeats the key that the tab is filed under, since ChecklistStagesPage gets the tab alone and
   * uses this for the pressed button, the tracking and the reset of the boundary.
   */
  key: ChecklistStage;
  label: string;
  Component: ComponentType;
}

/** One for each stage, in their order. */
export const CHECKLIST_TABS: Record<ChecklistStage, ChecklistTab> = {
  "get-started": { key: "get-started", label: "Get started", Component: GetStartedTab },
  "reach-first-goal": {
    key: "reach-first-goal",
    label: "Reach first goal",
    Component: lazyWhenOnline(async () => (await import("./growth/ReachFirstGoalTab")).ReachFirstGoalTab),
  },
  "keep-growing": {
    key: "keep-growing",
    label: "Keep growing",
    Component: lazyWhenOnline(async () => (await import("./growth/KeepGrowingTab")).KeepGrowingTab),
  },
};
