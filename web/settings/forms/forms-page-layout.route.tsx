/*
 * Frames the form tabs with a title, a team selector and an outlet for the tab's screen. The
 * loader settles access and the `group` parameter before a screen renders. After that the team
 * comes from `useFormsTeam`, and its id keys the outlet.
 */
import { type LoaderFunctionArgs, Outlet } from "react-router";
import { useSettingsTabItems } from "@/routing/settings/use-settings-tab-items";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { PreviewPage } from "../form-builder/PreviewPage";
import { FormScreenSkeleton } from "./FormScreen";
import { FormsGroupSelector } from "./FormsGroupSelector";
import { formsTabs } from "./forms.tabs";
import { getTeamSettingsRedirect } from "./group-search-param";
import { useFormsTeam } from "./use-forms-team";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Forms | Settings", description: "Set up the forms that the chat widget shows." },
};

export const loader = async ({ request }: LoaderFunctionArgs) => (await getTeamSettingsRedirect(request)) ?? null;

export default function FormsPageLayout() {
  // The team is held in the query, so the tab links have to carry it. A link without `group` would
  // be redirected to team 0.
  const { items } = useSettingsTabItems(formsTabs, { preserveSearch: true });
  const groupId = useFormsTeam();
  return (
    <PreviewPage title="Forms" tabs={items} actions={<FormsGroupSelector />} skeleton={<FormScreenSkeleton />}>
      {/* One editor per team, so that a late response can't land in another team's form. */}
      <Outlet key={groupId} />
    </PreviewPage>
  );
}
