/*
 * Asks for consent to automatic assignment, switches the given teams, and lets the caller go on
 * with the activation through `onFinish`.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { useGroupNames } from "./use-group-names";
import { useSwitchToAutomaticRouting } from "./use-switch-to-automatic-routing";

interface ManualRoutingSwitchModalProps {
  teamIds: readonly number[];
  onClose: () => void;
  /** The teams now assign their chats automatically. */
  onFinish: () => void;
}

export function ManualRoutingSwitchModal({ teamIds, onClose, onFinish }: ManualRoutingSwitchModalProps) {
  const names = useGroupNames(teamIds);
  const { switchTeams } = useSwitchToAutomaticRouting();
  // `onConfirm` returns the promise of `switchTeams`, so a team that can't be switched reaches the
  // dialog as a rejection. Teams before it in the list have been switched by then.
  return (
    <ConfirmModal
      title="Switch to automatic chat assignment?"
      confirmLabel="Switch and turn on"
      errorMessage="Couldn’t update chat assignment."
      onConfirm={() => switchTeams(teamIds)}
      onDone={onFinish}
      onClose={onClose}
    >
      Your teammates pick chats manually in {names}. AI Agent can't answer there until chats are assigned automatically.
    </ConfirmModal>
  );
}
