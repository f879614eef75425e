/*
 * Turns a readiness status into what the popover shows: a title, a text suited to the reader's
 * rights, and an optional button. The texts come from `READINESS_POPOVERS`, and the button either
 * navigates to the page where the gap is closed or, for an agent that is off, turns it on in
 * place. Permissions, the launch guide's visibility and the current path each change the result.
 */
import { useLocation, useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { AiAgentTab, getDefaultAiAgentTabPath } from "@/foundation/paths/ai-agent-tabs";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import type { AiAgentReadinessStatus } from "@/services/ai-agents/readiness/readiness-status";
import { describeRemainingSteps, READINESS_POPOVERS } from "./readiness-texts";

/**
 * `remainingSetupSteps` is read only for "setup-required" while the launch guide is shown.
 */
interface Readiness {
  agentId: string;
  status: AiAgentReadinessStatus;
  remainingSetupSteps: number;
}

/** What an agent lacks to answer customers, and the button that mends it; null for an agent that lacks nothing. */
export function useReadinessPopover({ agentId, status, remainingSetupSteps }: Readiness) {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  const { shouldShow: shouldShowLaunchGuide } = useLaunchGuideVisibility(agentId);
  const { teams } = useTeamManagementPaths();
  const { mutate: updateStatus, isPending } = useUpdateAiAgentStatus({
    onError: () => showToast({ kind: "error", content: "Couldn't change AI Agent status." }),
  });

  // Looked up after all hooks have run, since the return below would otherwise change their order
  // between statuses.
  const entry = READINESS_POPOVERS[status];
  if (!entry) return null;

  const getPagePath = (tab: string) => getAiAgentPaths().agent(agentId, tab);
  // "turned-off" is left out on purpose of the click handler: a status without a destination makes
  // the button enable the agent. A new popover status missing here would do the same.
  const destinations: Partial<Record<AiAgentReadinessStatus, string>> = {
    "not-launched": SettingsPaths.CHANNELS,
    "setup-required": getPagePath(getDefaultAiAgentTabPath({ shouldShowLaunchGuide })),
    "launched-without-sources": getPagePath(AiAgentTab.knowledge.path),
    "blocked-by-manual-routing": teams,
  };
  const destination = destinations[status];
  const text =
    status === "setup-required" && shouldShowLaunchGuide ? describeRemainingSteps(remainingSetupSteps) : entry.text;
  // No button leads to the page that is already open: on the Channels page, "not-launched" keeps
  // its text but loses its button. For "turned-off" the destination is undefined and never equals
  // the path, so only the permission counts.
  const isOffered = destination !== pathname && (canManage || !entry.adminOnlyAction);
  // The support agent's text, where there is one, also wins over the count of remaining steps.
  return {
    title: entry.title,
    text: (!canManage && entry.supportAgentText) || text,
    primaryButton: isOffered
      ? {
          label: entry.actionLabel,
          disabled: isPending,
          handleClick: () =>
            destination ? void navigate(destination) : updateStatus({ data: { id: agentId, enabled: true } }),
        }
      : undefined,
  };
}
