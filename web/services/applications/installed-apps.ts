import { getConfig } from "@/foundation/config/config.instance";
import { AppProduct, type AppWidget, type AppWidgetPlacement, type MarketplaceApp } from "./applications.types";

export const isCustomPropSet = (value: unknown): boolean =>
  value === "true" || (typeof value === "number" && value !== 0);

const hasProp = ({ customProps }: MarketplaceApp, name: string) => isCustomPropSet(customProps?.[name]);

export function isAppVisibleInSettings(app: MarketplaceApp, withSideNavFilter = false): boolean {
  const isHidden = ["isService", "hasSettingsHidden", "isHiddenFromZideVaz"].some((name) => hasProp(app, name));
  return !isHidden && !(withSideNavFilter && hasProp(app, "hideInSideNav"));
}

/** What names the application in URLs. */
export const getAppSlug = ({ slug, id }: Pick<MarketplaceApp, "slug" | "id">): string => slug || id;

export const isChannelApp = (app: MarketplaceApp): boolean => hasProp(app, "isChannel");

export const compareAppsByName = (a?: MarketplaceApp, b?: MarketplaceApp): number =>
  (a?.name ?? "").localeCompare(b?.name ?? "");

/** The applications that users may see, by name. */
export const listVisibleApps = (apps: MarketplaceApp[], withSideNavFilter = false): MarketplaceApp[] =>
  apps.filter((app) => isAppVisibleInSettings(app, withSideNavFilter)).sort(compareAppsByName);

export const resolveAppProduct = (product: AppProduct | undefined): AppProduct => product || AppProduct.Quintaro;

export const isSellingExperienceApp = ({ id }: Pick<MarketplaceApp, "id">): boolean =>
  Object.values(getConfig().sellingExperience.appIds).includes(id);

/** Whether the application is a part of our own product, which has its own screens instead of widgets and buttons. */
export function isProductApp({ id }: Pick<MarketplaceApp, "id">): boolean {
  return id === getConfig().productIntegrations.fernholtAppId || isSellingExperienceApp({ id });
}

/** Per placement only an application's first widget counts. */
export const getWidgetByPlacement = (app: MarketplaceApp | null | undefined, placement: AppWidgetPlacement) =>
  app?.elements?.widgets?.find((widget) => widget.placement === placement);

export interface PlacedAppWidget extends AppWidget {
  parent: Pick<MarketplaceApp, "id" | "name" | "slug"> & {
    icon: string | null;
    /** One of our own icons, in place of `icon`. */
    nativeIcon: "tickets" | null;
    product: AppProduct;
    clientId: string | null;
  };
}

/** The application's widget for this place, provided that the application extends this product. */
export function toPlacedWidget(app: MarketplaceApp, placement: AppWidgetPlacement, product: AppProduct) {
  const widget = resolveAppProduct(app.product) === product ? getWidgetByPlacement(app, placement) : undefined;
  if (!widget) return undefined;
  const { id, name, slug, icons, authorization } = app;
  const nativeIcon = hasProp(app, "nativeIconTickets") ? "tickets" : null;
  const clientId = authorization?.clientId ?? null;
  return {
    ...widget,
    parent: { id, name, slug, product, icon: icons?.small ?? null, nativeIcon, clientId },
  } satisfies PlacedAppWidget;
}
