import { Outlet, useLoaderData } from "react-router";
import { getConfig } from "@/foundation/config/config.instance";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { MigrationSettingsGuard } from "@/routing/access/MigrationSettingsGuard";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { clientLoader } from "@/routing/frames/layout-client-loader";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products";
import { Permission } from "@/services/permissions/permissions";
import { HostedSettingsFrame } from "../frame/HostedSettingsFrame";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { clientLoader } from "@/routing/frames/layout-client-loader";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Ticket Rules | Settings",
    description:
      "Create automated rules for incoming tickets to trigger actions that enhance team efficiency and support consistency across your workflow.",
  },
};

export default function TicketRulesPage() {
  const { token } = useLoaderData<typeof clientLoader>();
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt">
      <RestrictAccess product={Product.Fernholt} header="Ticket rules">
        <RestrictSettings permission={Permission.ManageTicketingRules}>
          <HostedSettingsFrame
            title="Ticket rules"
            url={getConfig().web.ticketRules}
            token={token}
            settingsPath={ticketRulesPaths.settings}
            hostedPath={ticketRulesPaths.hosted}
          >
            <Outlet />
          </HostedSettingsFrame>
        </RestrictSettings>
      </RestrictAccess>
    </MigrationSettingsGuard>
  );
}
