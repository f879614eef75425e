/*
 * Puts the website screens behind one permission, with a denial screen as the fallback. The
 * matched child route and the modals are rendered side by side inside that guard, so the modals
 * stay mounted while the user moves between child routes and share the same access rule.
 */
import { Outlet } from "react-router";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Permission } from "@/services/permissions/permissions";
import { ChannelAccessDenied } from "../frame/ChannelAccessDenied";
import { WebsitesModals } from "./WebsitesModals";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Website widgets | Settings", description: "Add the chat widget to your websites." },
};

export default function WebsitesLayout() {
  return (
    <RestrictAccess
      featurePermission={Permission.ManageQuintaroApplications}
      featureDeniedFallback={<ChannelAccessDenied analyticsChannel="website_widget" />}
    >
      <Outlet />
      <WebsitesModals />
    </RestrictAccess>
  );
}
