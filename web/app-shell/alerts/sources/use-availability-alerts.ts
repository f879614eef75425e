/*
 * Works out two alerts for a user who isn't accepting chats, with buttons to start accepting, to
 * turn on an AI agent or to supervise one. useAvailabilityState tells who answers now. The general
 * alert comes from a chain of cases, and the activation alert takes its place when an AI agent is
 * ready to take over. Both use the same two mutations, so a pending change shows as loading on
 * either.
 */
import { useEffect, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { AppPaths } from "@/foundation/paths/location-paths";
import { StorageKeys } from "@/foundation/storage/json";
import { AiAgent as AiAgentIcon } from "@/icons/lib/AiAgent";
import { useRouter } from "@/routing/use-router";
import { useSetRoutingStatus } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import type { AlertAction, GlobalAlert } from "../global-alert";
import { reportAlertAction } from "../report-alert-action";
import type { AlertInput } from "../use-global-alerts";
import { useAvailabilityState } from "./use-availability-state";

const ACCEPTING_CHATS = "accepting-chats";
const AI_AGENT_ACTIVATION = "ai-agent-activation";
/**
 * The keys are also the alert names that startAccepting takes, so a new name needs a message here.
 */
const STATUS_FAILURES = {
  [ACCEPTING_CHATS]: "Failed to update accepting chats status",
  [AI_AGENT_ACTIVATION]: "Failed to update accepting chats status.",
};
const { AI_AGENT_NOTICE_DISMISSED } = StorageKeys;

/** The notice that an AI agent answers stays closed until the user accepts chats again. */
function useAiAgentNoticeDismissal(isAccepting: boolean) {
  // Storage is read once, on mount; after that the state is what counts, and dismiss and the
  // effect write to both.
  const [isDismissed, setIsDismissed] = useState(() => localStorage.getItem(AI_AGENT_NOTICE_DISMISSED) === "true");
  useEffect(() => {
    // While the status is unknown isAccepting is false too, which leaves a stored dismissal alone.
    // Once it is true both copies are cleared, since a leftover in storage would hide the notice
    // again after a reload.
    if (!isAccepting) return;
    localStorage.removeItem(AI_AGENT_NOTICE_DISMISSED);
    setIsDismissed(false);
  }, [isAccepting]);
  return {
    isDismissed,
    dismiss() {
      localStorage.setItem(AI_AGENT_NOTICE_DISMISSED, "true");
      setIsDismissed(true);
    },
  };
}

/** Warn that nobody, or not the user, takes chats: one alert in general, and one that offers an AI agent. */
export function useAvailabilityAlerts({ can, aiAgents }: AlertInput): {
  accepting: GlobalAlert;
  activation: GlobalAlert;
} {
  const router = useRouter();
  const canManageAiAgents = can(Permission.ManageAiAgents);
  const hasChats = can(Permission.MessagingModuleAccess);
  const state = useAvailabilityState({ aiAgents, canManageAiAgents, hasChats });
  const notice = useAiAgentNoticeDismissal(state.isCurrentUserAccepting);
  // Before the data is there, a missing status would look like nobody accepting, so both alerts
  // wait for it.
  const isKnown = state.isLoaded && aiAgents !== undefined && hasChats;

  const routingStatus = useSetRoutingStatus();
  const aiAgentStatus = useUpdateAiAgentStatus();

  // The action is reported on the click, but the toggle event is sent only after the update
  // succeeded, so the two can differ in number.
  function turnOnAiAgentFromAlert(agent: AiAgent, alertName: string): void {
    reportAlertAction(alertName, "turn-on-ai-agent");
    aiAgentStatus.mutate(
      { data: { id: agent.id, enabled: true } },
      {
        onSuccess() {
          track().aiAgentToggled({ toggle: "on", placement: "global_alert" });
          showToast({ kind: "success", content: "AI Agent turned on." });
        },
        onError: () => void showToast({ kind: "error", content: "Couldn't turn on AI Agent." }),
      },
    );
  }

  // The name picks the failure message and tells analytics which alert was used.
  const startAccepting = (alertName: keyof typeof STATUS_FAILURES): AlertAction => ({
    label: "Start accepting chats",
    loading: routingStatus.isPending,
    onClick() {
      reportAlertAction(alertName, "start-accepting-chats");
      // Only the activation alert sends this second event. It goes out before the request, so it
      // counts clicks and not successes.
      if (alertName === AI_AGENT_ACTIVATION) track().startAcceptingChats({ placement: "global_alert" });
      routingStatus.mutate(
        { data: { status: RoutingStatus.AcceptingChats } },
        { onError: () => void showToast({ kind: "error", content: STATUS_FAILURES[alertName] }) },
      );
    },
  });

  const aiAgentAction = (label: string, onClick: () => void): AlertAction => ({ label, icon: AiAgentIcon, onClick });

  // A single AI agent with knowledge is turned on at once. With two, even if both have knowledge,
  // the click leads to the page of the first by age, and with none to the section.
  function tryAiAgent(): void {
    if (state.onlyAiAgent) {
      turnOnAiAgentFromAlert(state.onlyAiAgent, ACCEPTING_CHATS);
      return;
    }
    reportAlertAction(ACCEPTING_CHATS, "set-up-ai-agent");
    const paths = getAiAgentPaths();
    void router.navigate(state.firstAiAgentId ? paths.agent(state.firstAiAgentId) : paths.section);
  }

  // Takes the first case that fits. A hidden alert still has its id and kind, so the caller gets a
  // complete alert each time.
  function getAcceptingAlert(): GlobalAlert {
    const alert = { id: ACCEPTING_CHATS, kind: "warning", content: "", isVisible: false } as const;
    if (state.isCurrentUserAccepting || !isKnown) return alert;
    // Stands before the look at the colleagues, so the user reads that the AI agent answers even
    // when teammates are accepting as well. This is the only case with a close button.
    if (state.isAiAgentOn)
      return {
        ...alert,
        kind: "info",
        content: "You're not accepting chats. AI Agent is answering customers.",
        isVisible: !notice.isDismissed,
        primaryCta: aiAgentAction("Supervise AI Agent", () => {
          reportAlertAction(ACCEPTING_CHATS, "supervise-ai-agent");
          void router.navigate(AppPaths.aiAgents.active);
        }),
        closeButton: {
          onClick() {
            reportAlertAction(ACCEPTING_CHATS, "dismissed");
            notice.dismiss();
          },
        },
      };
    const content = state.isAnyHumanAccepting
      ? "You're not accepting chats."
      : "Nobody is accepting chats. Customers can't reach your team.";
    // Activation is never eligible without this permission, so the alert can't clash with the
    // other one and is simply visible.
    if (!canManageAiAgents) return { ...alert, content, isVisible: true, primaryCta: startAccepting(ACCEPTING_CHATS) };
    // Gives way to the activation alert when that is eligible, so the two don't show together.
    return {
      ...alert,
      content,
      isVisible: !state.isAiAgentActivationEligible,
      primaryCta: { ...aiAgentAction("Try AI Agent", tryAiAgent), loading: aiAgentStatus.isPending },
      secondaryCta: startAccepting(ACCEPTING_CHATS),
    };
  }

  // Can be undefined, but then the activation alert isn't eligible, and its click would do
  // nothing.
  const target = state.aiAgentActivationTarget;
  const activation: GlobalAlert = {
    id: AI_AGENT_ACTIVATION,
    kind: "warning",
    content: state.isAnyHumanAccepting
      ? "You're not accepting chats. AI Agent can answer for you."
      : "Nobody is accepting chats. AI Agent can answer customers right away.",
    isVisible: isKnown && state.isAiAgentActivationEligible,
    primaryCta: {
      ...aiAgentAction("Turn on AI Agent", () => target && turnOnAiAgentFromAlert(target, AI_AGENT_ACTIVATION)),
      loading: aiAgentStatus.isPending,
    },
    secondaryCta: startAccepting(AI_AGENT_ACTIVATION),
  };

  const accepting = getAcceptingAlert();
  // Either permission is enough to see the general alert. The activation alert needs no such
  // check, because its eligibility already includes the right to manage AI agents.
  const mayChange = can(Permission.ChangeAcceptingChats) || canManageAiAgents;
  return { accepting: { ...accepting, isVisible: accepting.isVisible && mayChange }, activation };
}
