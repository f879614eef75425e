/*
 * Frames the pages of one application with its name, its actions menu and tabs to its other views.
 * The tabs follow from the widgets that the application has, and the view passed in decides which
 * is selected and how wide the page is.
 */
import type { ReactNode } from "react";
import { Page } from "@/design-system/page/Page";
import type { TabItem } from "@/design-system/tabs/tabs.types";
import { appPaths } from "@/foundation/paths/app-paths";
import { useLinkProps } from "@/routing/use-link-props";
import { AppWidgetPlacement, type MarketplaceApp } from "@/services/applications/applications.types";
import { getAppSlug, getWidgetByPlacement } from "@/services/applications/installed-apps";
import { AppActionsMenu } from "./AppActionsMenu";

type AppView = "overview" | "settings" | "fullscreen";

/**
 * The view must match the route that renders the frame, since the selected tab comes from it and
 * not from the address.
 */
interface AppPageProps {
  application: MarketplaceApp | null;
  view: AppView;
  children: ReactNode;
}

/** The frame of an application's pages, which links them to each other. */
export function AppPage({ application, view, children }: AppPageProps) {
  const getLinkProps = useLinkProps();
  // Without an application the children render bare. The settings route relies on this: its child
  // is then a redirect, which has to mount in order to work.
  if (!application) return children;
  const slug = getAppSlug(application);
  const { Settings, Fullscreen } = AppWidgetPlacement;
  const tabs: (TabItem & { key: AppView })[] = [
    { key: "overview", label: "Overview", ...getLinkProps(appPaths.getOverview(slug)) },
  ];
  // A tab exists only when its widget does, so no tab leads to a view that would redirect straight
  // back. With a settings widget alone there are two tabs; with neither widget only Overview is
  // left, and a single tab is not shown at all.
  if (getWidgetByPlacement(application, Settings))
    tabs.push({ key: "settings", label: appPaths.viewLabels.settings, ...getLinkProps(appPaths.getSettings(slug)) });
  if (getWidgetByPlacement(application, Fullscreen))
    tabs.push({ key: "fullscreen", label: appPaths.viewLabels.fullscreen, ...getLinkProps(appPaths.getAppView(slug)) });
  // Settings and fullscreen hold an embedded frame, so they get the wide, filled layout.
  const isFrame = view !== "overview";
  return (
    <Page
      title={application.name}
      actions={<AppActionsMenu application={application} />}
      tabs={tabs.length > 1 ? tabs.map((tab) => ({ ...tab, selected: tab.key === view })) : undefined}
      width={isFrame ? "wide" : "base"}
      fill={isFrame}
    >
      {children}
    </Page>
  );
}
