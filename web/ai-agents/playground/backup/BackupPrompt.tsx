/*
 * Shows a modal that offers to turn on an agent as a backup, and carries it out. Teams with manual
 * routing are switched to automatic routing first, and only then is the agent activated. The
 * callback of the activation completes the prompt, while leaving it calls closePrompt and then
 * onClose. A user who may not switch the routing is sent to the teams page instead. If the
 * activation itself reports teams with manual routing, another modal takes the place of this one.
 */
import { useMemo } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Panel, Person } from "@/design-system/illustration/shapes";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { useManualRoutingInfo } from "@/services/ai-agents/readiness/use-manual-routing-info";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ManualRoutingSwitchModal } from "../../activation/ManualRoutingSwitchModal";
import { useAiAgentActivation } from "../../activation/use-ai-agent-activation";
import { useSwitchToAutomaticRouting } from "../../activation/use-switch-to-automatic-routing";

interface BackupPromptProps {
  agent: Pick<AiAgent, "id" | "name" | "teams">;
  /** Returns the text field of the test chat, which gets the focus afterwards. */
  getComposer: () => HTMLElement | null;
  onClose: () => void;
  /**
   * Called when the user leaves without turning on Backup, just before onClose.
   */
  closePrompt: () => void;
  /**
   * Called from the callback of the activation. Neither closePrompt nor onClose is called along
   * with it here.
   */
  completePrompt: () => void;
}

const Picture = () => (
  <Illustration height={170} tone="purple">
    <Panel x={34} y={30} width={170} height={110}>
      <Person x={12} y={12} />
      <Bubble x={42} y={12} widths={[92, 60]} />
      <Chip x={12} y={82} width={92} tone="gray">
        Nobody available
      </Chip>
    </Panel>
    <Panel x={176} y={62} width={150} height={86}>
      <IconTile x={10} y={12} icon={AiAgentFilled} />
      <Bubble x={44} y={12} widths={[74, 50]} own />
      <Chip x={44} y={60} width={60}>
        Backup on
      </Chip>
    </Panel>
  </Illustration>
);

/** Offers to let an agent answer when nobody in its teams can. */
export function BackupPrompt({ agent, getComposer, onClose, closePrompt, completePrompt }: BackupPromptProps) {
  const navigate = useNavigate();
  const { chattingTeams } = useTeamManagementPaths();
  const canSwitchRouting = usePermission(Permission.ManageGroupProperties);
  const { manualRoutingGroupIds } = useManualRoutingInfo(agent.teams);
  const { switchTeams } = useSwitchToAutomaticRouting();
  const { run, isPending: isSwitching } = useAsyncAction();
  const activation = useAiAgentActivation(
    agent.id,
    () => {
      completePrompt();
      track().aiAgentToggled({ toggle: "on", placement: "Modal" });
    },
    { successMessage: `Backup is on for ${agent.name}.`, confirmWithoutSources: false },
  );
  // Has the shape of a ref, but looks up the text field each time current is read. The focus thus
  // goes to the field that exists at that moment, even if it was mounted after the modal opened.
  // The memo keeps the object the same for as long as getComposer is.
  const composer = useMemo(
    () => ({
      get current() {
        return getComposer();
      },
    }),
    [getComposer],
  );
  // Covers both steps of turning on, the switch of the routing and the activation after it. The
  // buttons and close depend on it.
  const isBusy = isSwitching || activation.activeStrategy !== null;

  function close(): void {
    // The modal's own ways of closing come through here too, so the prompt stays open while a step
    // is running.
    if (isBusy) return;
    closePrompt();
    onClose();
  }

  async function turnOn(): Promise<void> {
    track().buttonClicked({ action: "TurnOnBackup", placement: "Modal" });
    // Waits for the switch, because the activation must not start before it. With 0 teams to
    // switch, the comparison is false and no request is made. With 2 teams, the value is what run
    // returns, and a falsy one means that the teams weren't switched.
    const hasSwitchedRouting =
      manualRoutingGroupIds.length > 0 &&
      (await run(() => switchTeams(manualRoutingGroupIds), { errorMessage: "Couldn’t update chat assignment." }));
    // The first value alone can't tell “nothing to switch” from “the switch failed”, so the number
    // of teams is checked again. With 0 teams the activation goes ahead with hasSwitchedRouting
    // false. With 2 teams and a failed switch neither side holds, and the agent stays as it was.
    if (hasSwitchedRouting || manualRoutingGroupIds.length === 0) activation.assign("backup", { hasSwitchedRouting });
  }

  // Has to stay below the hooks, since React needs the same hooks in each render. Cancelling or
  // finishing goes back to the activation, which holds these team ids.
  if (activation.manualRoutingTeamIds)
    return (
      <ManualRoutingSwitchModal
        teamIds={activation.manualRoutingTeamIds}
        onClose={activation.cancelRoutingSwitch}
        onFinish={activation.confirmRoutingSwitch}
      />
    );
  // The permission matters only if there is something to switch: with 0 teams, a user without it
  // can still turn on Backup. When this is true, the button that calls turnOn isn't rendered, so
  // turnOn needs no check of its own.
  const mustSwitchElsewhere = manualRoutingGroupIds.length > 0 && !canSwitchRouting;
  return (
    <ModalPortal zIndex={1000}>
      <Modal
        variant="introduction"
        returnFocusTo={composer}
        onClose={close}
        introductionIllustration={<Picture />}
        introductionTitle="Let AI Agent back up your team"
        introductionBody={
          mustSwitchElsewhere
            ? "AI Agent can only answer where chats are assigned automatically. Change that for its teams first."
            : `${agent.name} answers customers when nobody in your team can. Your team always comes first.`
        }
        introductionFooter={
          <>
            <Button
              size="lg"
              disabled={isBusy}
              onClick={() => {
                // The button is disabled while isBusy holds, so close doesn't return early here,
                // and the click is tracked for a prompt that did close.
                close();
                track().buttonClicked({ action: "TestMyAiAgent", placement: "Modal" });
              }}
            >
              Test AI Agent first
            </Button>
            {mustSwitchElsewhere ? (
              <Button size="lg" kind="primary" onClick={() => navigate(chattingTeams)}>
                Go to Teams
              </Button>
            ) : (
              <Button size="lg" kind="primary" loading={isBusy} disabled={isBusy} onClick={turnOn}>
                Turn on Backup
              </Button>
            )}
          </>
        }
      />
    </ModalPortal>
  );
}
