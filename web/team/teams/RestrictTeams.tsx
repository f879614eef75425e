import type { ReactNode } from "react";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { Permission } from "@/services/permissions/permissions";

/** Sends a viewer without the permission to the root of the section that holds the teams. */
export function RestrictTeams({ permission, children }: { permission: Permission; children: ReactNode }) {
  const { section } = useTeamManagementPaths();
  return (
    <RestrictAccess featurePermission={permission} featureDeniedFallback={<Redirect to={section} />}>
      {children}
    </RestrictAccess>
  );
}
