/*
 * Shows the question that the activation hook has open and hands the answer back to the hook.
 */
import { EnableWithoutSourcesModal } from "../profile/status/EnableWithoutSourcesModal";
import { ManualRoutingSwitchModal } from "./ManualRoutingSwitchModal";
import type { AiAgentActivation } from "./use-ai-agent-activation";

/** What has to be settled before an agent can be turned on. */
export function ActivationDialogs({ activation }: { activation: AiAgentActivation }) {
  // The routing question takes precedence. Confirming the missing sources clears that state before
  // this one is set, so the two dialogs follow each other.
  if (activation.manualRoutingTeamIds)
    return (
      <ManualRoutingSwitchModal
        teamIds={activation.manualRoutingTeamIds}
        onClose={activation.cancelRoutingSwitch}
        onFinish={activation.confirmRoutingSwitch}
      />
    );
  return (
    activation.strategyToConfirm && (
      <EnableWithoutSourcesModal
        hasAnyFailedSources={activation.hasAnyFailedSources}
        isPending={false}
        onClose={activation.cancelAssignment}
        onConfirm={activation.confirmAssignment}
      />
    )
  );
}
