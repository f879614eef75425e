/*
 * Offers the choice between automatic and manual chat assignment, and warns when manual assignment
 * leaves an AI agent without chats. The options and the alert hold no choice of their own: the
 * parent passes the value and reacts to the callbacks, so they serve a form as well as a panel
 * that saves at once. ChatAssignmentSection is that panel, sending each choice straight to the
 * group's properties.
 */
import { useId, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useUpdateGroupProperties } from "@/services/configuration/properties/properties.update-group";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import styles from "../list/Teams.module.css";
import type { TeamMember } from "../team-member";
import { toManualRoutingUpdate, useChattingTeamManualRouting } from "./use-chat-assignment";
import { isAiAgent } from "./use-chatting-members";

interface ChatAssignmentOptionsProps {
  isManual: boolean;
  onChange: (isManual: boolean) => void;
  disabled?: boolean;
}

export function ChatAssignmentOptions({ isManual, onChange, disabled }: ChatAssignmentOptionsProps) {
  // The shared name makes the two radio buttons exclude each other. Generating it per instance
  // keeps two groups on the same page from unchecking one another.
  const name = useId();
  return (
    <FieldGroup role="radiogroup" aria-label="Chat assignment">
      <RadioButton
        {...{ name, disabled }}
        description="Chats are assigned automatically"
        checked={!isManual}
        onChange={() => onChange(false)}
      >
        Automatic
      </RadioButton>
      <RadioButton
        {...{ name, disabled }}
        description="Teammates pick chats manually"
        checked={isManual}
        onChange={() => onChange(true)}
      >
        Manual
      </RadioButton>
    </FieldGroup>
  );
}

interface ManualRoutingAiAgentAlertProps {
  members: TeamMember[];
  isManualRouting: boolean;
  /** Absent for viewers who may not change the assignment. */
  onSwitchToAutomatic: (() => void) | undefined;
}

export function ManualRoutingAiAgentAlert({
  members,
  isManualRouting,
  onSwitchToAutomatic,
}: ManualRoutingAiAgentAlertProps) {
  // The warning needs both conditions: manual assignment in a team without an AI agent is fine,
  // and so is an AI agent with automatic assignment.
  if (!isManualRouting || !members.some(isAiAgent)) return null;
  return (
    <Alert
      kind="warning"
      primaryButton={onSwitchToAutomatic && { children: "Switch to automatic", onClick: onSwitchToAutomatic }}
    >
      Manual chat assignment prevents your AI Agent from receiving chats in this team. Switch to automatic assignment to
      let it handle customer conversations.
    </Alert>
  );
}

/** The assignment in the details panel, which is saved as soon as it is chosen. */
export function ChatAssignmentSection({ groupId, members }: { groupId: number; members: TeamMember[] }) {
  const canChange = usePermission(Permission.ManageGroupProperties);
  const saved = useChattingTeamManualRouting(groupId);
  const update = useUpdateGroupProperties();
  const { run, isPending } = useAsyncAction();
  const [chosen, setChosen] = useState(saved);
  // The choice shows at once while it is being saved. Afterwards the saved value counts again, so
  // a failed update falls back without any reset, and an outdated choice is never displayed.
  const isManual = isPending ? chosen : saved;

  function choose(next: boolean): void {
    // A click during a save is dropped, so two updates can't overtake each other. Choosing the
    // option that is already shown sends nothing.
    if (isPending || next === isManual) return;
    setChosen(next);
    void run(() => update.mutateAsync(toManualRoutingUpdate(groupId, next)), {
      successMessage: "Chat assignment updated.",
      errorMessage: "Couldn’t update chat assignment.",
    });
  }

  return (
    <DetailsCard label="Chat assignment" defaultOpen>
      <div className={styles.settings}>
        <ChatAssignmentOptions isManual={isManual} onChange={choose} disabled={!canChange} />
        <ManualRoutingAiAgentAlert
          members={members}
          isManualRouting={isManual}
          onSwitchToAutomatic={canChange ? () => choose(false) : undefined}
        />
      </div>
    </DetailsCard>
  );
}
