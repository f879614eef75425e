import { createContext, type ReactNode, use, useMemo, useState } from "react";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { filterSetupSteps, setupMobileBreakpoint, withSkippedStepKey } from "./filter-setup-steps";
import { resolveSetupFlow } from "./resolve-setup-flow";
import type { SetupAnswers, SetupFlow, SetupStep, StepOptions } from "./setup-flow.types";
import { createSetupStorage, type SetupStorage } from "./setup-storage";
import { useSetupAnswers } from "./use-setup-answers";

interface SetupStepState {
  flow: SetupFlow;
  activeStep: SetupStep;
  /** The step after the active one, by the answers given so far. */
  nextStep: SetupStep | undefined;
  isLastStep: boolean;
  /** Whether the active step would be the last one with these answers, and if it were skipped. */
  isLastStepWith: (answers: Partial<SetupAnswers>, options?: StepOptions) => boolean;
  moveToNextStep: (options?: StepOptions) => void;
  /** What this device remembers of the set-up. */
  storage: SetupStorage;
}

const SetupStepContext = createContext<SetupStepState | null>(null);

interface SetupStepProviderProps {
  /** Every step that the wizard may show. */
  steps: SetupStep[];
  children: ReactNode;
}

/** Keeps track of which step of the wizard is shown, also across reloads on the same device. */
export function SetupStepProvider({ steps: allSteps, children }: SetupStepProviderProps) {
  const isOwner = usePermission(Permission.ViewOwnerSetupSteps);
  const answers = useSetupAnswers();
  const organizationId = organizationQuery.useSuspenseQuery().data.organization_id;
  const storage = useMemo(() => createSetupStorage(organizationId), [organizationId]);
  const [isMobileView] = useState(() => window.innerWidth <= setupMobileBreakpoint);
  const [lastStepKey, setLastStepKey] = useState(storage.getLastStepKey);
  const [skippedStepKeys, setSkippedStepKeys] = useState<readonly string[]>(storage.getSkippedStepKeys);

  const state = useMemo((): SetupStepState => {
    const flow = resolveSetupFlow(allSteps, isOwner, answers.productSourceUrl);
    const steps = filterSetupSteps(flow.steps, { ...answers, skippedStepKeys, isMobileView });
    // After the last step, and when the remembered one doesn't apply any more, the wizard starts again.
    const following = steps[steps.findIndex(({ key }) => key === lastStepKey) + 1];
    const activeStep = (following ?? steps[0]) as SetupStep;
    const nextStep = steps[steps.indexOf(activeStep) + 1];
    return {
      flow,
      activeStep,
      nextStep,
      isLastStep: nextStep === undefined,
      isLastStepWith(changes, options) {
        const skipped = withSkippedStepKey(skippedStepKeys, activeStep.key, options);
        const input = { ...answers, ...changes, skippedStepKeys: skipped, isMobileView };
        return filterSetupSteps(flow.steps, input).at(-1)?.key === activeStep.key;
      },
      moveToNextStep(options) {
        setLastStepKey(activeStep.key);
        storage.setLastStepKey(activeStep.key);
        const skipped = withSkippedStepKey(skippedStepKeys, activeStep.key, options);
        if (skipped === skippedStepKeys) return;
        setSkippedStepKeys(skipped);
        storage.setSkippedStepKeys(skipped);
      },
      storage,
    };
  }, [allSteps, isOwner, answers, lastStepKey, skippedStepKeys, isMobileView, storage]);
  return <SetupStepContext value={state}>{children}</SetupStepContext>;
}

export function useSetupStep(): SetupStepState {
  const state = use(SetupStepContext);
  if (!state) throw new Error("A set-up step must be inside a SetupStepProvider.");
  return state;
}

export const useSetupFlow = (): SetupFlow => useSetupStep().flow;
