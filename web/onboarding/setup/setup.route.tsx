/*
 * Decides who may open the set-up page and gathers its data before it renders. The loader checks
 * permissions first, then loads the set-up, and either check can end in a redirect. The page gets
 * its widget theme from what the loader returned.
 */
import { redirect, useLoaderData } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { loadWidgetModule } from "@/widget/preview/load-widget-module";
import { loadSetup } from "./flow/load-setup";
import { SetupPage } from "./SetupPage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Set up your workspace", description: "A few questions, and your customers can reach you." },
};

export const loader = signedInLoader(async () => {
  const isOwner = await checkPermission(Permission.ViewOwnerSetupSteps);
  // Both permissions are needed here, and a refused first one spares the second check.
  const isChatAdmin =
    (await checkPermission(Permission.ViewAdminSetupSteps)) &&
    (await checkPermission(Permission.MessagingModuleAccess));
  if (!isOwner && !isChatAdmin) return redirect("/");
  const setup = await loadSetup(isOwner);
  if (!setup) return redirect(onboardingPaths.list);
  // Not awaited, so the page doesn't wait for the widget; the call only gives its loading a head
  // start.
  void loadWidgetModule();
  return setup;
});

export default function SetupRoute() {
  const setup = useLoaderData<typeof loader>();
  return setup && <SetupPage widgetTheme={setup.widgetTheme} />;
}
