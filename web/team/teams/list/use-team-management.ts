/*
 * Tells whether the viewer may manage teams of a kind, and opens a team's edit screen. Both come
 * from the `TEAM_KINDS` entry, so permission and path belong to the same kind.
 */
import { useNavigate } from "react-router";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { usePermission } from "@/services/permissions/use-permission";
import type { TeamKind } from "../../teams-store";
import { TEAM_KINDS } from "../team-kinds";

export function useTeamManagement(kind: TeamKind) {
  const { managePermission, editPath } = TEAM_KINDS[kind];
  const paths = useTeamManagementPaths();
  const navigate = useNavigate();
  return {
    canManage: usePermission(managePermission),
    openTeamEdit: (id: string) => void navigate(paths[editPath](id)),
  };
}
