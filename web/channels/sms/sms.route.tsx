/*
 * Frames the SMS settings pages and decides whether they show at all. The child route renders only
 * if the environment flag is on and the viewer may manage applications; otherwise the early-access
 * promotion is rendered inside the channel page instead.
 */
import { Outlet } from "react-router";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ChannelPage } from "../kit/ChannelPage";
import { SmsComingSoon } from "./SmsPromo";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "SMS | Settings", description: "Manage the phone numbers that customers can text." },
};

export default function SmsLayout() {
  const isAvailable = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  const canManage = usePermission(Permission.ManageQuintaroApplications);
  // Both values are read before this test because React needs hooks to run in the same order on
  // every render.
  if (isAvailable && canManage) return <Outlet />;
  // For a viewer without the permission, the page puts "Access denied" in place of its content.
  return (
    <ChannelPage channel="sms">
      <SmsComingSoon />
    </ChannelPage>
  );
}
