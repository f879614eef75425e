/*
 * Renders the update button of the website dialogs: disabled rather than hidden for users who
 * can't manage agents, and loading while an update is pending.
 */
import { Button } from "@/design-system/button/Button";
import { Refresh } from "@/icons/lib/Refresh";

interface SourceModalUpdateButtonProps {
  canManageAiAgents: boolean;
  isPending: boolean;
  onClick: () => void;
}

/** Learns the source again. */
export const SourceModalUpdateButton = ({ canManageAiAgents, isPending, onClick }: SourceModalUpdateButtonProps) => (
  <Button size="sm" icon={Refresh} disabled={!canManageAiAgents} loading={isPending} onClick={onClick}>
    Update source
  </Button>
);
