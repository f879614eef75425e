/*
 * Renders a primary button that opens the edit page of the teammate addressed by `ME`. The
 * optional `onClick` runs as soon as navigation has been started, without waiting for it, so a
 * caller can add a toast.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { ME } from "@/services/accounts/accounts.instance";

/** Leads to the agent's own profile, where access is requested. */
export function RequestAccessButton({ onClick }: { onClick?: () => void }) {
  const paths = useTeamManagementPaths();
  const navigate = useNavigate();
  function openProfile(): void {
    void navigate(paths.teammateEdit(ME));
    onClick?.();
  }
  return (
    <Button kind="primary" onClick={openProfile}>
      Request Access
    </Button>
  );
}
