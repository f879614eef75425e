/*
 * Shows the hosted ticket rules in a frame within the settings, behind a migration guard and a
 * product check. The frame gets the same two path prefixes that the path route swaps when it
 * steers the frame, so both must keep taking them from `ticketRulesPaths`. Leaving the page
 * invalidates the cached rule list, so that other screens don't go on using rules from before the
 * visit.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { MigrationSettingsGuard } from "@/routing/access/MigrationSettingsGuard";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { ticketRules } from "@/services/fernholt/rules/rules.list";
import { HostedSettingsFrame } from "../frame/HostedSettingsFrame";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { loader } from "@/routing/frames/layout-loader";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Ticket Rules | Settings",
    description:
      "Create automated rules for incoming tickets to trigger actions that enhance team efficiency and support consistency across your workflow.",
  },
};

export default function TicketRulesPage() {
  // Nothing else reports what was changed in the frame.
  useUnmountEffect(() => void ticketRules.list.invalidate());
  // The migration guard is outermost, so the product check and the frame both depend on what it
  // lets through.
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt">
      <RestrictAccess product={Product.Fernholt} header="Ticket rules">
        <HostedSettingsFrame
          title="Ticket rules"
          url={getConfig().web.ticketRules}
          settingsPath={ticketRulesPaths.settings}
          hostedPath={ticketRulesPaths.hosted}
        />
      </RestrictAccess>
    </MigrationSettingsGuard>
  );
}
