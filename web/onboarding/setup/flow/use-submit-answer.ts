import { useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import type { OnboardingConfiguration } from "@/services/onboarding/onboarding.types";
import { useCompleteStep } from "./use-complete-step";
import { useSaveAnswer } from "./use-save-answer";

interface SubmitOptions {
  logMessage: string;
  /** Reports the answer. */
  onSaved: () => void;
}

/** Saves a step's answer and ends the step. A failure doesn't keep the owner, since the answer is sent again later. */
export function useSubmitAnswer() {
  const saveAnswer = useSaveAnswer();
  const { completeStep, isCompleting } = useCompleteStep();
  const [isSaving, setIsSaving] = useState(false);

  async function submitAnswer(
    answer: Partial<OnboardingConfiguration>,
    { logMessage, onSaved }: SubmitOptions,
  ): Promise<void> {
    setIsSaving(true);
    try {
      await saveAnswer(answer);
      onSaved();
    } catch (error) {
      logError(logMessage, error);
    }
    setIsSaving(false);
    completeStep();
  }
  return { submitAnswer, isBusy: isSaving || isCompleting };
}
