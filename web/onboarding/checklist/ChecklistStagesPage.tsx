import { useEffect, useRef, useState } from "react";
import { useLocation } from "react-router";
import { Page } from "@/design-system/page/Page";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import type { ChecklistStepKey } from "@/services/onboarding/checklist-step-keys";
import { ChecklistBoundary } from "./ChecklistBoundary";
import { CHECKLIST_TABS } from "./checklist-tabs";
import { CHECKLIST_STAGES, type ChecklistStage, isChecklistStage, useChecklistStage } from "./model/checklist-stage";
import {
  type ChecklistStep,
  isChecklistStepCompleted,
  isTrackedChecklistStep,
  useChecklistSteps,
} from "./model/checklist-steps";
import { useChecklistTab } from "./use-checklist-tab";
import { useTrackChecklistVisited } from "./use-track-checklist-visited";

/** With one of these, customers can write. */
const CHANNEL_STEPS: readonly ChecklistStepKey[] = ["forward_emails", "connect_widget", "connect_channels"];

/** Whether a tab carries a check mark. */
function isTabDone(tab: ChecklistStage, stage: ChecklistStage, steps: readonly ChecklistStep[]): boolean {
  if (tab !== "get-started") return CHECKLIST_STAGES.indexOf(tab) < CHECKLIST_STAGES.indexOf(stage);
  return steps.some(
    (step) => isTrackedChecklistStep(step) && CHANNEL_STEPS.includes(step.key) && isChecklistStepCompleted(step.status),
  );
}

/** The stage at the time of the last navigation, so that a new one doesn't take the tab away from under the user. */
function useStageOnNavigation(stage: ChecklistStage): ChecklistStage {
  const { key } = useLocation();
  const [last, setLast] = useState({ key, stage });
  if (last.key === key) return last.stage;
  setLast({ key, stage });
  return stage;
}

/** Follows the workspace when it reaches its first goal, but takes nobody away from another tab. */
function useTabFollowsGoal(stage: ChecklistStage, { activeTab, setActiveTab }: ReturnType<typeof useChecklistTab>) {
  const lastStage = useRef(stage);
  useEffect(() => {
    const hasReachedGoal = lastStage.current === "reach-first-goal" && stage === "keep-growing";
    lastStage.current = stage;
    if (hasReachedGoal && activeTab.key === "reach-first-goal") setActiveTab("keep-growing", { replace: true });
  }, [stage, activeTab, setActiveTab]);
}

/** The checklist of a new workspace: a tab for each stage, opened on the one that it is in. */
export function ChecklistStagesPage() {
  const stage = useChecklistStage();
  const steps = useChecklistSteps();
  const tab = useChecklistTab({ defaultTab: useStageOnNavigation(stage) });
  const { activeTab, setActiveTab } = tab;
  useTabFollowsGoal(stage, tab);
  useTrackChecklistVisited(activeTab.key);

  return (
    <Page title="Getting started">
      <SegmentedControl
        fullWidth
        aria-label="Stages"
        currentId={activeTab.key}
        buttons={CHECKLIST_STAGES.map((key) => ({
          id: key,
          label: CHECKLIST_TABS[key].label,
          icon: isTabDone(key, stage, steps) ? CheckCircle : undefined,
        }))}
        onButtonClick={(id) => isChecklistStage(id) && setActiveTab(id)}
      />
      <ChecklistBoundary resetKey={activeTab.key}>
        <activeTab.Component />
      </ChecklistBoundary>
    </Page>
  );
}
