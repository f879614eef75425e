/*
 * Shows the hosted email template editor in a frame within the settings. The guard surrounds the
 * frame and decides on access from the permission it is given.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { MigrationSettingsGuard } from "@/routing/access/MigrationSettingsGuard";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Permission } from "@/services/permissions/permissions";
import { HostedSettingsFrame } from "../frame/HostedSettingsFrame";
import { HOSTED_TEMPLATES_PATH } from "./hosted-path";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { loader } from "@/routing/frames/layout-loader";

export const handle: RouteHandle = {
  pageTitle: { title: "Email templates | Settings", description: "Edit the emails that are sent on your behalf." },
};

export default function EmailTemplatesPage() {
  // The frame gets the same pair of paths that the path route uses to translate addresses, so both
  // have to stay in step.
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt" fernholtPermission={Permission.ManageEmailTemplates}>
      <HostedSettingsFrame
        title="Email templates"
        url={getConfig().web.emailTemplates}
        settingsPath={SettingsPaths.EMAIL_TEMPLATES}
        hostedPath={HOSTED_TEMPLATES_PATH}
      />
    </MigrationSettingsGuard>
  );
}
