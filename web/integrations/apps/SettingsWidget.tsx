/*
 * Embeds an application's settings widget and answers the messages that its frame sends. Once the
 * widget reports that it has started, it is sent the page's query parameters; later messages can
 * move the user elsewhere or update the cached properties of a channel application. When there is
 * no application or no settings widget, the caller's fallback renders instead, or nothing.
 */
import type { ComponentType, IframeHTMLAttributes } from "react";
import { useNavigate } from "react-router";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { patchQuery } from "@/foundation/query/cache-writes";
import { ApplicationFrame } from "@/routing/frames/ApplicationFrame";
import { type AppWidgetMessage, AppWidgetMessageTitle } from "@/routing/frames/app-widget-message";
import { pageDataEvent, sendOutboxEvent } from "@/routing/frames/outbox";
import { type AppWidget, AppWidgetPlacement, type MarketplaceApp } from "@/services/applications/applications.types";
import { getWidgetByPlacement } from "@/services/applications/installed-apps";
import { isIntegratedChannelApp } from "@/services/configuration/properties/integrated-chat-channel";
import { propertiesKeys } from "@/services/configuration/properties/properties.keys";
import type { Properties } from "@/services/configuration/properties/properties.types";

/**
 * The id and src are left out because the frame takes both from the widget; a caller can't
 * override them.
 */
interface SettingsWidgetProps extends Omit<IframeHTMLAttributes<HTMLIFrameElement>, "id" | "src"> {
  application: MarketplaceApp | null;
  /** Rendered when the application or its settings are missing. */
  fallback?: ComponentType<{ settingsWidget?: AppWidget; application: MarketplaceApp | null }>;
}

/** Puts what a channel's application says about itself into the cached settings of that channel alone. */
function updateProperties({ authorization }: MarketplaceApp, data: unknown): void {
  // The client id is both the namespace of the query and the key inside it, so without one there
  // is nowhere to write. Arrays are turned away by name because typeof calls them objects too, and
  // spreading one would add keys such as "0" and "1".
  const clientId = authorization?.clientId;
  if (!clientId || typeof data !== "object" || data === null || Array.isArray(data)) return;
  // The merge is shallow: cached { a: 1, b: 2 } with incoming { b: 3 } becomes { a: 1, b: 3 },
  // while a nested object is replaced whole. Entries under other keys are carried over, and a
  // missing entry simply starts from the incoming data.
  patchQuery<Properties>(propertiesKeys.listLicense({ namespace: clientId }), (properties) => ({
    ...properties,
    [clientId]: { ...properties[clientId], ...data },
  }));
}

/** An application's own settings page. Other attributes go to its frame. */
export function SettingsWidget({ application, fallback: Fallback, ...attributes }: SettingsWidgetProps) {
  const navigate = useNavigate();
  const settingsWidget = getWidgetByPlacement(application, AppWidgetPlacement.Settings);
  // Comes after the hooks, which have to run on each render, and before the handlers that need an
  // application.
  if (!application || !settingsWidget) {
    return Fallback ? <Fallback settingsWidget={settingsWidget} application={application} /> : null;
  }

  function redirect({ data, pluginId }: AppWidgetMessage): void {
    try {
      // A relative value resolves against this page's origin, so "/a?b=1" counts as internal,
      // while a full URL keeps its own origin. Text that can't be parsed throws, and the catch
      // turns that into a warning instead of an error in the message handler.
      const url = new URL(String(data), location.origin);
      // Rebuilt from path, query and hash, because the router needs the address without its
      // origin. An internal address that safeAppPath gives no path for is ignored.
      const path = safeAppPath(url.pathname + url.search + url.hash);
      if (url.origin !== location.origin) openExternalUrl(url.href);
      else if (path) void navigate(path);
    } catch (error) {
      console.warn("Error when redirecting from settings widget", { pluginId, error });
    }
  }

  function handleMessage(message: AppWidgetMessage): void {
    const { title, data, pluginId } = message;
    // The query parameters are sent in reply to this message and not on mount, as the widget has
    // to be running to receive them.
    if (title === AppWidgetMessageTitle.PluginInited) {
      sendOutboxEvent(pageDataEvent(pluginId, new URLSearchParams(location.search)));
    } else if (title === AppWidgetMessageTitle.Redirect) redirect(message);
    else if (title === AppWidgetMessageTitle.UpdateProperties && application && isIntegratedChannelApp(application))
      updateProperties(application, data);
  }

  // The caller's attributes are spread first, so the props set here win over them. The key makes
  // React build a new frame when the widget changes, rather than point the old one at another
  // application.
  return (
    <ApplicationFrame
      {...attributes}
      key={settingsWidget.id}
      id={settingsWidget.id}
      url={settingsWidget.url}
      clientId={application.authorization?.clientId}
      title={`${application.name} settings`}
      capability="supportsSettingsWidget"
      dataTestId="settings-widget"
      onMessage={handleMessage}
    />
  );
}
