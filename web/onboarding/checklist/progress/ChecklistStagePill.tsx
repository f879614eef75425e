/*
 * Turns the workspace's stage into a pill. The stage selects the label and indicator, its position
 * drives the celebration, and the router tells whether a click would still lead somewhere new.
 */
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { TrendingUp } from "@/icons/lib/TrendingUp";
import { useRouterState } from "@/routing/use-router-state";
import { CHECKLIST_STAGES, type ChecklistStage, useChecklistStage } from "../model/checklist-stage";
import { useChecklistStepCounts } from "../model/checklist-steps";
import { ChecklistProgressPill } from "./ChecklistProgressPill";
import type { PillIndicator } from "./progress-pill-view";
import { useCelebrateProgress, useChecklistCelebration } from "./use-checklist-celebration";
import { useChecklistOpener } from "./use-checklist-opener";

type StepCounts = ReturnType<typeof useChecklistStepCounts>;

/**
 * Only the first stage shows the step counts; the later ones ignore them and show an icon.
 */
const CONTENTS: Record<ChecklistStage, { label: string; getIndicator: (counts: StepCounts) => PillIndicator }> = {
  "get-started": { label: "Getting started", getIndicator: (counts) => ({ kind: "progress", ...counts }) },
  "reach-first-goal": { label: "Reach first goal", getIndicator: () => ({ kind: "icon", icon: TargetArrow }) },
  "keep-growing": { label: "Keep growing", getIndicator: () => ({ kind: "icon", icon: TrendingUp }) },
};

/** Names the workspace's stage, and celebrates the next one. */
export function ChecklistStagePill() {
  const stage = useChecklistStage();
  const counts = useChecklistStepCounts();
  const { isActive, openChecklist } = useChecklistOpener();
  // An open checklist keeps its clickable look while it shows another stage's tab. In
  // "keep-growing", `?tab=get-started` looks clickable, while `?tab=keep-growing` or no tab
  // doesn't.
  const shownTab = useRouterState(({ location }) => new URLSearchParams(location.search).get("tab") ?? "");
  const { celebrate, ...celebration } = useChecklistCelebration();
  // The order of the stages matters here: moving from "get-started" to "reach-first-goal" raises
  // the value from 0 to 1.
  useCelebrateProgress(CHECKLIST_STAGES.indexOf(stage), celebrate);
  const { label, getIndicator } = CONTENTS[stage];
  return (
    <ChecklistProgressPill
      {...celebration}
      label={label}
      indicator={getIndicator(counts)}
      isActive={isActive}
      isClickable={!isActive || (shownTab !== "" && shownTab !== stage)}
      onClick={openChecklist}
    />
  );
}
