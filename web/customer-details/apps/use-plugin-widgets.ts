/*
 * Picks the plugin widgets for one product out of the installed application records, which are
 * requested only once the first screen is done.
 */
import { useMemo } from "react";
import { useIsAfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import { type AppProduct, AppWidgetPlacement } from "@/services/applications/applications.types";
import { isProductApp, type PlacedAppWidget, toPlacedWidget } from "@/services/applications/installed-apps";
import { useInstalledAppRecords } from "@/services/applications/use-installed-apps";

/** The widgets that installed applications add to the details of chats, or of tickets. */
export function usePluginWidgets(product: AppProduct): PlacedAppWidget[] {
  const apps = useInstalledAppRecords({ enabled: useIsAfterFirstScreen() });
  // Product apps and apps without a matching widget give a falsy value, which `|| []` makes
  // `flatMap` drop.
  return useMemo(
    () => apps.flatMap((app) => (!isProductApp(app) && toPlacedWidget(app, AppWidgetPlacement.Plugin, product)) || []),
    [apps, product],
  );
}
