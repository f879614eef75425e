/*
 * Reads the first AI agent's status, switches it on automatically once per set-up, and gives the
 * card a switch to change it. The automatic part runs in an effect and remembers its success in
 * the step's storage, so a later visit doesn't override the owner's choice. Changes by hand go
 * through the same mutation but also report errors and are tracked.
 */
import { useEffect, useRef } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import { track } from "@/services/analytics/analytics.instance";
import { authService } from "@/services/auth/auth.instance";
import { parseProductSource } from "@/services/configuration/product-source";
import { useSetupStep } from "../../flow/SetupStepProvider";
import { useSetupAnswers } from "../../flow/use-setup-answers";

/** The workspace's first AI agent. It is switched on once for each set-up; after that the owner decides. */
export function useAiAgentSwitch() {
  const { storage } = useSetupStep();
  const { productSourceId } = useSetupAnswers();
  // An empty string stands for no agent, or a list that hasn't loaded; it disables the status
  // query below and removes onToggle.
  const agentId = aiAgentsQuery.useQuery().data?.[0] ?? "";
  const isEnabled = aiAgentQuery.useQuery(agentId, { enabled: agentId !== "" }).data?.enabled;
  const { mutateAsync: updateStatus, isPending, variables } = useUpdateAiAgentStatus();
  // Limits the check to one per mount. Without it, the owner's switching off would change
  // isEnabled and run the effect again, possibly before the storage mark was set.
  const wasChecked = useRef(false);

  useEffect(() => {
    // undefined means that the status isn't known yet, so the check isn't used up and waits for
    // the next change.
    if (isEnabled === undefined || wasChecked.current) return;
    wasChecked.current = true;
    const isSupportSession = authService().getCapabilities().shouldShowGhostLoginAlert;
    // A support session must not change the agent on the owner's behalf; it returns before the
    // mark is set, so the owner's own visit can still enable it.
    if (storage.wasAiAgentEnabled() || isSupportSession) return;
    // The next visit to the step tries again after a failure.
    const enabling = isEnabled ? Promise.resolve() : updateStatus({ data: { id: agentId, enabled: true } });
    // Marked only on success. An agent that was already on gets the mark too, without a request,
    // and noop swallows a failure quietly.
    void enabling.then(storage.markAiAgentEnabled, noop);
  }, [isEnabled, agentId, storage, updateStatus]);

  async function onToggle(enabled: boolean): Promise<void> {
    try {
      await updateStatus({ data: { id: agentId, enabled } });
    } catch {
      showToast({ kind: "error", content: "Couldn't change AI Agent status." });
      // Leaves before tracking, as the status didn't change.
      return;
    }
    const source = parseProductSource(productSourceId);
    track().setupFlowAiAgentStatusChanged({
      ai_agent_status_changed_to: enabled ? "accept_chats" : "not_accept_chats",
      ...(source && { source }),
    });
  }

  // While an update runs, the requested value is shown instead of the stored one, so the switch
  // moves at once. If the update fails, the stored value shows again.
  return {
    isEnabled: isPending ? variables.data.enabled : (isEnabled ?? false),
    isPending,
    /** Absent in a workspace without an AI agent. */
    onToggle: agentId ? (enabled: boolean) => void onToggle(enabled) : undefined,
  };
}
