/*
 * Wraps the custom form pages in two nested guards: the outer one gets the fernholt condition and
 * the contact form permission, the inner one restricts settings, and the Outlet renders the
 * matched page.
 */
import { Outlet } from "react-router";
import { MigrationSettingsGuard } from "@/routing/access/MigrationSettingsGuard";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import { Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function CustomFormsLayout() {
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt" fernholtPermission={Permission.ManageContactForms}>
      <RestrictSettings>
        <Outlet />
      </RestrictSettings>
    </MigrationSettingsGuard>
  );
}
