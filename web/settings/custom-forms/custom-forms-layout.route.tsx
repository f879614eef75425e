import { Outlet } from "react-router";
import { MigrationSettingsGuard } from "@/routing/access/MigrationSettingsGuard";
import { Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function CustomFormsLayout() {
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt" fernholtPermission={Permission.ManageContactForms}>
      <Outlet />
    </MigrationSettingsGuard>
  );
}
