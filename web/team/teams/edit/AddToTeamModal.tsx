/*
 * Lets the user pick who joins an existing team, or offers an invitation when nobody is left to
 * pick. `allTeammatesAdded`, worked out from the options, switches the body, the primary button
 * and what `confirm` does. The selection lives here until `confirm` passes its keys to `onAdd`.
 */
import { useEffect, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useGuardedClose } from "@/design-system/discard-changes-modal/use-guarded-close";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Picker } from "@/design-system/picker/Picker";
import { isRealOption, type PickerOption } from "@/design-system/picker/picker.types";
import { Text } from "@/design-system/text/Text";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { accountsQuery } from "@/services/accounts/accounts.list";
import { track } from "@/services/analytics/analytics.instance";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import type { TeamKind } from "../../teams-store";
import { MEMBER_PICKER_PROPS } from "../team-member";

interface AddToTeamModalProps {
  kind: TeamKind;
  /** Those who aren't in the team yet. */
  options: PickerOption[];
  teamSize: number;
  /**
   * May get an empty list: for a chatting team the button is enabled with nobody picked.
   */
  onAdd: (ids: string[]) => void;
  onClose: () => void;
}

export function AddToTeamModal({ kind, options, teamSize, onAdd, onClose }: AddToTeamModalProps) {
  const [selected, setSelected] = useState<PickerOption[]>([]);
  // `isSaving` is fixed because `confirm` calls `onAdd` without waiting for anything.
  const { close, question } = useGuardedClose({ hasChanges: selected.length > 0, isSaving: false, onClose });
  const canInvite = useCanInviteTeammates();
  // Group headers don't count, so two headers with nobody below them mean that everybody has been
  // added.
  const allTeammatesAdded = !options.some(isRealOption);
  // Undefined until the accounts have loaded. This query doesn't suspend, so the modal can open
  // before that.
  const total_teammates_in_org = accountsQuery.useQuery().data?.length;
  const isTracked = useRef(false);
  // Without a dependency list this runs after every render, until the accounts are there. The ref
  // is then set even if somebody can still be added, so the event is sent at most once, and not at
  // all if the options run out later.
  useEffect(() => {
    if (isTracked.current || total_teammates_in_org === undefined) return;
    isTracked.current = true;
    if (allTeammatesAdded)
      track().teamAllMembersAlreadyAdded({ team_type: kind, total_teammates_in_org, team_size: teamSize });
  });

  function confirm(): void {
    if (allTeammatesAdded) {
      inviteTeammates();
      track().teamsInviteTeammatesClicked({ total_teammates_in_org });
    } else onAdd(selected.map(({ key }) => key));
    // Calls `onClose` and not the guarded `close`, since the selection has been handed over and
    // there is nothing to ask about.
    onClose();
  }

  const footer = (
    <>
      <Button onClick={() => onClose()}>Cancel</Button>
      <Button
        kind="primary"
        disabled={allTeammatesAdded ? !canInvite : kind === "ticketing" && selected.length === 0}
        onClick={confirm}
      >
        {allTeammatesAdded ? "Invite teammates" : "Add to team"}
      </Button>
    </>
  );
  return (
    <ModalPortal>
      <Modal
        title="Add to team"
        size="small"
        footer={footer}
        onClose={close}
        closeOnOverlayPress={selected.length === 0}
      >
        {allTeammatesAdded ? (
          <>
            <Text as="div" bold>
              All teammates are already in this team.
            </Text>
            <Text as="div">You can invite new teammates to add them here.</Text>
          </>
        ) : (
          <Picker
            {...MEMBER_PICKER_PROPS}
            mode="multi"
            defaultOpen
            maxListHeight={300}
            options={options}
            selected={selected}
            onSelect={(chosen) => setSelected((chosen ?? []).filter(isRealOption))}
          />
        )}
        {question}
      </Modal>
    </ModalPortal>
  );
}
