/*
 * Takes an agent through up to two questions, about missing knowledge and about manual routing,
 * and then turns it on. Each question is a state that holds the chosen strategy while its dialog
 * is open: confirming clears it and passes the strategy on, cancelling just clears it. The update
 * saves the agent's place in its teams first and enables it last, and `onComplete` follows if both
 * went through.
 */
import { useState } from "react";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import { useManualRoutingInfo } from "@/services/ai-agents/readiness/use-manual-routing-info";
import { useBatchUpdateBots } from "@/services/configuration/agents/bots.batch-update";
import { GroupAgentPriority } from "@/services/configuration/configuration.types";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** Whether the agent answers before the team does, or only when nobody else can. */
export type ActivationStrategy = "primary" | "backup";

const PRIORITIES = { primary: GroupAgentPriority.First, backup: GroupAgentPriority.Last };

interface ActivationOptions {
  successMessage?: string;
  /** Asks before an agent without knowledge is turned on. */
  confirmWithoutSources?: boolean;
}

/** Turns an agent on with its place among the team. Teams that hand out their chats by hand are switched first. */
export function useAiAgentActivation(
  agentId: string,
  onComplete: (strategy: ActivationStrategy) => void,
  { successMessage = "AI Agent turned on.", confirmWithoutSources = true }: ActivationOptions = {},
) {
  const { platform_bot_id: botId, teams } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { hasAtLeastOneUsableSource, hasAnyFailedSource } = useAiAgentSources({ agentId });
  const { manualRoutingGroupIds } = useManualRoutingInfo(teams);
  const canSwitchRouting = usePermission(Permission.ManageGroupProperties);
  const updateBots = useBatchUpdateBots();
  const updateStatus = useUpdateAiAgentStatus();
  const { run } = useAsyncAction();
  const [activeStrategy, setActiveStrategy] = useState<ActivationStrategy | null>(null);
  const [strategyToConfirm, setStrategyToConfirm] = useState<ActivationStrategy | null>(null);
  const [strategyToRoute, setStrategyToRoute] = useState<ActivationStrategy | null>(null);

  async function activate(strategy: ActivationStrategy): Promise<void> {
    setActiveStrategy(strategy);
    const isActive = await run(
      async () => {
        // The list is replaced whole, and a colleague may have given the agent another team.
        const { teams: currentTeams } = await aiAgentQuery.fetch(agentId);
        // All teams get the same priority. For teams 3 and 5 and "backup", the list is 3 with
        // `Last` and 5 with `Last`.
        const groups = currentTeams.map((id) => ({ id, priority: PRIORITIES[strategy] }));
        const { responses } = await updateBots.mutateAsync({ requests: [{ id: botId, groups }] });
        // The batch can resolve although a request in it failed. Throwing here keeps the agent
        // from being enabled without its saved place.
        if (responses.some((response) => response?.error))
          throw new Error("The agent's place among its teams wasn't saved");
        await updateStatus.mutateAsync({ data: { id: agentId, enabled: true } });
      },
      { successMessage, errorMessage: "Couldn't turn on AI Agent." },
    );
    setActiveStrategy(null);
    if (isActive) onComplete(strategy);
  }

  // Somebody who may not change team properties isn't asked. The agent is then turned on and the
  // teams keep their manual routing.
  function askForRouting(strategy: ActivationStrategy): void {
    if (manualRoutingGroupIds.length > 0 && canSwitchRouting) setStrategyToRoute(strategy);
    else void activate(strategy);
  }

  return {
    /** `hasSwitchedRouting` says that the caller has just done that for all teams. */
    assign(strategy: ActivationStrategy, { hasSwitchedRouting = false } = {}): void {
      // A second choice is ignored while an update runs. An open question doesn't count, as
      // `activeStrategy` is set only in `activate`.
      if (activeStrategy) return;
      if (confirmWithoutSources && !hasAtLeastOneUsableSource) setStrategyToConfirm(strategy);
      else if (hasSwitchedRouting) void activate(strategy);
      else askForRouting(strategy);
    },
    activeStrategy,
    hasAnyFailedSources: hasAnyFailedSource,

    strategyToConfirm,
    cancelAssignment: () => setStrategyToConfirm(null),
    confirmAssignment(): void {
      const strategy = strategyToConfirm;
      setStrategyToConfirm(null);
      if (strategy) askForRouting(strategy);
    },

    manualRoutingTeamIds: strategyToRoute ? manualRoutingGroupIds : null,
    cancelRoutingSwitch: () => setStrategyToRoute(null),
    // Goes straight to the update. The list of manual teams in this closure may date from before
    // the switch, so `askForRouting` could put the same question again.
    confirmRoutingSwitch(): void {
      const strategy = strategyToRoute;
      setStrategyToRoute(null);
      if (strategy) void activate(strategy);
    },
  };
}

export type AiAgentActivation = ReturnType<typeof useAiAgentActivation>;
