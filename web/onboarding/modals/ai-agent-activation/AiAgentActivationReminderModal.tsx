/*
 * Reminds a business to turn on its AI agent, in words and a picture chosen by its onboarding
 * intent. The outer component waits for the agent and the configuration, then mounts the inner one
 * with both settled. From there the user can turn the agent on, read more or dismiss the modal.
 * These paths meet in `finish`, which records the reminder as seen and closes it in the store,
 * except for a dismissal during a ghost login.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Check } from "@/icons/lib/Check";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { UserCheck } from "@/icons/lib/UserCheck";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { authService } from "@/services/auth/auth.instance";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { useOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { AiAgentReadyIllustration, type ReadyScene } from "./AiAgentReadyIllustration";
import { useActivationReminderMark } from "./use-ai-agent-activation-condition";

/**
 * What differs between the intents; the buttons and their behaviour are shared. The record below
 * is keyed by the intent type, so a new intent doesn't compile until it has a variant.
 */
interface Variant {
  title: string;
  body: string;
  scene: ReadyScene;
}

/** By what the business wants to reach first. */
const VARIANTS: Record<OnboardingIntent, Variant> = {
  sales: {
    title: "Your AI Agent is ready to sell",
    body: "It already knows your business. Turn it on to recommend products and close deals around the clock.",
    scene: {
      tone: "purple",
      question: "Which size fits my desk?",
      reply: "The small one. Shall I add it?",
      outcome: { icon: ShoppingCart, label: "Added to cart" },
    },
  },
  leads: {
    title: "Your AI Agent is ready to collect leads",
    body: "It already knows your business. Turn it on to welcome every visitor and save their contact details.",
    scene: {
      tone: "blue",
      question: "Do you deliver to offices?",
      reply: "We do! Where can we reach you?",
      outcome: { icon: UserCheck, label: "New lead" },
    },
  },
  support: {
    title: "Your AI Agent is ready to help customers",
    body: "It already knows your business. Turn it on to answer questions around the clock.",
    scene: {
      tone: "yellow",
      question: "Can I change my order?",
      reply: "Yes, until it ships tonight.",
      outcome: { icon: Check, label: "Solved" },
    },
  },
};

export function AiAgentActivationReminderModal() {
  // The first agent in order is the one the modal acts on, even if there are more.
  const [agent] = useOrderedAiAgents().orderedAgents;
  const { data: configuration, isLoading } = useOnboardingConfiguration();
  // Renders nothing without an agent or while the configuration loads. Mounting earlier would show
  // the sales text and then swap it, and would track the wrong type, as the display event is sent
  // once. A configuration without an intent falls back to sales.
  return agent && !isLoading && <ReminderModal agentId={agent.id} type={configuration?.intent ?? "sales"} />;
}

function ReminderModal({ agentId, type }: { agentId: string; type: OnboardingIntent }) {
  const { title, body, scene } = VARIANTS[type];
  const navigate = useNavigate();
  const closeModal = useOnboardingModalsStore((state) => state.closeModal);
  const { markSeen } = useActivationReminderMark();
  const { mutateAsync: updateStatus } = useUpdateAiAgentStatus();
  const { run, isPending } = useAsyncAction();
  // Tied to mounting, so that later renders, such as those while the agent is being turned on,
  // don't count as further displays.
  useMountEffect(() => track().aiAgentActivateReminderModalDisplayed({ type }));

  // Both calls are needed: closing alone would leave the reminder unseen and due again, and the
  // mark alone would leave this modal open.
  function finish(): void {
    markSeen();
    closeModal();
  }

  // Serves the close button and a press on the overlay. A ghost login closes the modal without
  // writing the mark.
  function close(): void {
    // The customer should still get the reminder.
    if (authService().getCapabilities().shouldShowGhostLoginAlert) closeModal();
    else finish();
  }

  async function activate(): Promise<void> {
    // A rejected update leaves the function here, so nothing is tracked, the reminder stays unseen
    // and open, and `run` shows the error message. The user can then try again from the same
    // modal.
    await updateStatus({ data: { id: agentId, enabled: true } });
    track().aiAgentEnabled({ type });
    finish();
  }

  // Reading on counts as having seen the reminder, although the agent is still off.
  function learnMore(): void {
    track().aiAgentWalkthroughViewed({ placement: "activation_reminder" });
    // Closes before navigating, so the modal doesn't cover the walkthrough.
    finish();
    void navigate(getAiAgentPaths().agent(agentId, "walkthrough"));
  }

  // While the update is pending there is no `onClose` and Learn more is disabled, so the modal
  // can't go away before the outcome is known.
  return (
    <Modal
      variant="introduction"
      size="medium"
      closeOnOverlayPress
      onClose={isPending ? undefined : close}
      introductionIllustration={<AiAgentReadyIllustration {...scene} />}
      introductionTitle={title}
      introductionBody={body}
      introductionFooter={
        <>
          {environmentFlags().isEnabled(EnvironmentFlag.ExploreAiAgents) && (
            <Button size="lg" kind="plain" disabled={isPending} onClick={learnMore}>
              Learn more
            </Button>
          )}
          <Button
            size="lg"
            kind="primary"
            loading={isPending}
            onClick={() =>
              run(activate, { successMessage: "AI Agent turned on.", errorMessage: "Couldn't turn on AI Agent." })
            }
          >
            Turn on AI Agent
          </Button>
        </>
      }
    />
  );
}
