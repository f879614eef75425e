/*
 * Runs a two-step dialog over a single form. Choosing a goal stores it and, where the name is
 * blank or still a preset, fills in that goal's name; the second step edits name, tone and teams.
 * The form state lives here and not in the steps, so going back and forth loses nothing.
 * Submitting hands the values to the creation hook, which closes the dialog itself, while closing
 * the modal goes through the guard and reports a cancellation.
 */
import { useId, useLayoutEffect, useRef, useState } from "react";
import { z } from "zod";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { useGuardedClose } from "@/design-system/discard-changes-modal/use-guarded-close";
import { getFirstControl } from "@/design-system/focus/tabbable";
import { Form } from "@/design-system/form/Form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { AnimatedHeight } from "@/design-system/motion/AnimatedHeight";
import { Text } from "@/design-system/text/Text";
import { getDefaultAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { ToneOfVoice } from "@/services/ai-agents/agents/ai-agent-voice";
import { track } from "@/services/analytics/analytics.instance";
import { aiAgentNameSchema, getAgentNameError } from "./ai-agent-name";
import styles from "./CreateAiAgentModal.module.css";
import { DetailsStep } from "./DetailsStep";
import { GoalStep } from "./GoalStep";
import { AI_AGENT_GOALS, type AiAgentGoal, aiAgentGoalPresets, isDefaultAgentName } from "./goal-presets";
import { type NewAiAgent, useCreateAiAgent } from "./use-create-ai-agent";

/**
 * `intent` may be null because the form starts without a goal. The schema lets that pass; the
 * disabled Next button is what holds the user on the first step until a goal is chosen.
 */
const schema = z.object({
  agentName: aiAgentNameSchema,
  toneOfVoice: z.enum(ToneOfVoice),
  teams: z.array(z.string()),
  intent: z.enum(AI_AGENT_GOALS).nullable(),
});

const NEW_AGENT: NewAiAgent = { agentName: "", toneOfVoice: ToneOfVoice.Friendly, teams: [], intent: null };

/** Asks what the new agent is for, then for its name, tone and teams. */
export function CreateAiAgentModal({ onClose }: { onClose: () => void }) {
  const [step, setStep] = useState<1 | 2>(1);
  const formId = useId();
  const formRef = useRef<HTMLFormElement>(null);
  const form = useSchemaForm({ schema, saved: NEW_AGENT });
  const { createAiAgent } = useCreateAiAgent({ onClose });
  const intent = form.watch("intent");
  const name = form.watch("agentName");
  // Computed from the watched value on each render, so the create button follows the typing
  // without waiting for the form's own validation.
  const isNameValid = !getAgentNameError(name);

  const lastStep = useRef(step);
  // Moves focus to the first control of the step just shown, since the button that was clicked
  // belongs to the old footer. The ref starts with the initial step, so nothing is focused on
  // mount. A layout effect runs when the new step's controls are already in the DOM.
  useLayoutEffect(() => {
    if (step !== lastStep.current) getFirstControl(formRef.current)?.focus();
    lastStep.current = step;
  }, [step]);

  function chooseGoal(goal: AiAgentGoal) {
    form.setValue("intent", goal);
    // A name of the user's own survives a change of goal. With "AI Sales Assistant" in the field,
    // choosing support replaces it with "AI Support Agent"; with "Moss" in the field, only the
    // intent changes.
    if (!name.trim() || isDefaultAgentName(name)) {
      form.setValue("agentName", aiAgentGoalPresets[goal].defaultName, { shouldValidate: true });
    }
  }

  function cancel() {
    // The goal is left out of the event while none is chosen, instead of being sent as null.
    track().createAiAgentCancelled({
      step: step === 1 ? "use_case" : "teams",
      ...(intent && { onboarding_use_case: intent }),
    });
    onClose();
  }
  const { close, question } = useGuardedClose({
    // A chosen goal is chosen again at once.
    hasChanges: name.trim() !== "" && !isDefaultAgentName(name),
    isSaving: form.isSaving,
    onClose: cancel,
  });

  return (
    <ModalPortal>
      <Modal
        size="medium"
        title={
          <span className={styles.title}>
            <Avatar type="image" src={getDefaultAiAgentAvatarUrl()} alt="" size="xs" />
            Create new AI Agent
          </span>
        }
        onClose={close}
        footer={
          <>
            <Text className={styles.counter}>Step {step} of 2</Text>
            {step === 1 ? (
              <Button
                key="next"
                kind="primary"
                disabled={!intent}
                tooltipContent={!intent && "Choose a goal first"}
                tooltipProps={{ placement: "left" }}
                onClick={() => setStep(2)}
              >
                Next
              </Button>
            ) : (
              <>
                <Button disabled={form.isSaving} onClick={() => setStep(1)}>
                  Back
                </Button>
                <Button
                  key="create"
                  kind="primary"
                  type="submit"
                  form={formId}
                  loading={form.isSaving}
                  disabled={!isNameValid}
                >
                  Create AI Agent
                </Button>
              </>
            )}
          </>
        }
      >
        <AnimatedHeight>
          <Form
            ref={formRef}
            id={formId}
            noValidate
            onSubmit={() =>
              step === 2 && form.submit({ onSubmit: createAiAgent, errorMessage: "Couldn't create AI Agent." })
            }
          >
            {step === 1 ? <GoalStep goal={intent} onChoose={chooseGoal} /> : <DetailsStep control={form.control} />}
          </Form>
        </AnimatedHeight>
        {question}
      </Modal>
    </ModalPortal>
  );
}
