import { Outlet } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useCanManageCampaignsSuspense } from "./access/use-can-manage-campaigns";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Campaigns | Customers", description: "Greet your visitors at the right moment." },
};

/** Guards every campaign screen. */
export default function CampaignsRoute() {
  return useCanManageCampaignsSuspense() ? <Outlet /> : <Redirect to={AppPaths.customers.base} />;
}
