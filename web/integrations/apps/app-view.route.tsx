/*
 * Serves an application's own fullscreen page inside the workspace. It finds the application and
 * its fullscreen widget, redirecting when either is missing, and then embeds the widget in the
 * common frame. Messages from the widget come back through one handler, which sends it the page's
 * query parameters or moves the user to another page.
 */
import { useNavigate } from "react-router";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { appPaths } from "@/foundation/paths/app-paths";
import { ApplicationFrame } from "@/routing/frames/ApplicationFrame";
import { type AppWidgetMessage, AppWidgetMessageTitle } from "@/routing/frames/app-widget-message";
import { pageDataEvent, sendOutboxEvent } from "@/routing/frames/outbox";
import { Redirect } from "@/routing/Redirect";
import { PageMeta } from "@/routing/titles/PageMeta";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { AppWidgetPlacement } from "@/services/applications/applications.types";
import { getAppSlug, getWidgetByPlacement } from "@/services/applications/installed-apps";
import { AppPage } from "./AppPage";
import { useAppOfRoute } from "./use-app-of-route";

export const handle: RouteHandle = { pageTitle: null };

const PAGE_TITLE = { title: "[:slug] | Apps", description: "Work with an app of your workspace." };

export default function AppViewRoute() {
  const navigate = useNavigate();
  const application = useAppOfRoute();
  // The redirects come after both hooks and narrow step by step: without an application the user
  // goes to the section's root, and without the widget to the overview, which needs only the
  // application.
  if (!application) return <Redirect to={appPaths.root} />;
  const widget = getWidgetByPlacement(application, AppWidgetPlacement.Fullscreen);
  if (!widget) return <Redirect to={appPaths.getOverview(getAppSlug(application))} />;

  function handleMessage({ title, data, pluginId }: AppWidgetMessage): void {
    if (title === AppWidgetMessageTitle.PluginInited) {
      // Read from the address when the message arrives, so the widget gets the parameters as they
      // are at that moment.
      sendOutboxEvent(pageDataEvent(pluginId, new URLSearchParams(location.search)));
    } else if (title === AppWidgetMessageTitle.NavigateFromFullScreenWidget && typeof data === "string") {
      // The data is checked to be a string and then passed through safeAppPath; when that gives
      // nothing, the message has no effect. Unlike in the settings widget, there is no branch that
      // opens an external address.
      const path = safeAppPath(data);
      if (path) void navigate(path);
    }
  }

  // Keyed by the widget's id, so going from one application to another builds a new frame.
  return (
    <AppPage application={application} view="fullscreen">
      <PageMeta pageTitle={PAGE_TITLE} customParams={{ slug: application.name }} />
      <ApplicationFrame
        key={widget.id}
        id={widget.id}
        url={widget.url}
        clientId={application.authorization?.clientId}
        title={application.name}
        capability="supportsFullscreenWidget"
        dataTestId="fullscreen-widget"
        onMessage={handleMessage}
      />
    </AppPage>
  );
}
