/*
 * Saves the surrounding card's step as "skipped" in the onboarding progress, and tells the caller
 * and the list of it only once that has succeeded.
 */
import { Button } from "@/design-system/button/Button";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { useUpdateOnboardingProgress } from "@/services/onboarding/progress.update";
import { useStepCardState } from "./step-card-state";

/** Puts a step aside. It is still completed once the thing is done. */
export function SkipStepButton({ onSkipped }: { onSkipped: () => void }) {
  const { stepKey, onSkip } = useStepCardState();
  const { mutate, isPending } = useUpdateOnboardingProgress({
    onSuccess() {
      onSkipped();
      onSkip();
    },
    // Neither callback runs after a failure, so the list isn't told of a skip that wasn't saved.
    onError(error) {
      logError("Failed to skip a step of the checklist:", error);
      showToast({ kind: "error", content: "Couldn't skip the step. Try again." });
    },
  });
  return (
    <Button
      kind="plain"
      size="sm"
      loading={isPending}
      onClick={() => mutate({ checklist_steps: { [stepKey]: "skipped" } })}
    >
      Skip
    </Button>
  );
}
