/*
 * Decides in which places an installed application shows and describes each one for a card. A
 * fixed table pairs a test with a builder for each place; listing runs the tests in order and
 * builds only what passed. The builders can therefore rely on their test having succeeded.
 */
import { appPaths } from "@/foundation/paths/app-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { AppProduct, AppWidgetPlacement, type MarketplaceApp } from "@/services/applications/applications.types";
import {
  getAppSlug,
  getWidgetByPlacement,
  isCustomPropSet,
  isSellingExperienceApp,
  toPlacedWidget,
} from "@/services/applications/installed-apps";

/**
 * Also the key for the cards and for the illustrations' tones, so a new place needs an entry there
 * too.
 */
export type PlaceId = "customer-details" | "settings" | "fullscreen" | "e-commerce" | "ticket-details";

/** A place in the application where an app shows. */
export interface AppOverviewPlacement {
  id: PlaceId;
  title: string;
  description: string;
  actionLabel: string;
  /** A path of the application, or a URL of the live-chat product. */
  target: string;
}

/**
 * Goes through isCustomPropSet because the flag is a custom property, and an application may have
 * no custom properties at all.
 */
const isLegacy = ({ customProps }: MarketplaceApp) => isCustomPropSet(customProps?.isLegacy);

/** In the order of the cards. */
const PLACES: { isTaken: (app: MarketplaceApp) => boolean; create: (app: MarketplaceApp) => AppOverviewPlacement }[] = [
  {
    // The plugin placement is shared by two products, so the product has to be part of the test;
    // the ticket card further down asks for the same placement with the other product.
    isTaken: (app) => toPlacedWidget(app, AppWidgetPlacement.Plugin, AppProduct.Quintaro) !== undefined,
    create: () => ({
      id: "customer-details",
      title: "Customer details",
      description: "Access the app in chat details in Inbox.",
      actionLabel: "Go to Chats",
      target: `${AppPaths.chats.chats}/all`,
    }),
  },
  {
    // A legacy application gets this card even without a settings widget. The legacy flag also
    // wins for the target: with both, the card opens the legacy settings address, not the settings
    // page here. AppPage looks at the widget alone, so a legacy application without one has this
    // card but no Settings tab.
    isTaken: (app) => isLegacy(app) || getWidgetByPlacement(app, AppWidgetPlacement.Settings) !== undefined,
    create: (app) => ({
      id: "settings",
      title: "App settings",
      description: "Open app's settings directly from the Apps section.",
      actionLabel: "Open Settings",
      target: isLegacy(app) ? appPaths.getLegacyAppSettingsUrl(getAppSlug(app)) : appPaths.getSettings(getAppSlug(app)),
    }),
  },
  {
    // The same test as the Fullscreen tab in AppPage and the redirect in the view route, so the
    // card appears exactly when that page can open.
    isTaken: (app) => getWidgetByPlacement(app, AppWidgetPlacement.Fullscreen) !== undefined,
    create: (app) => ({
      id: "fullscreen",
      title: "App view",
      description: "Access the application in the Apps section.",
      actionLabel: "Open app",
      target: appPaths.getAppView(getAppSlug(app)),
    }),
  },
  {
    isTaken: isSellingExperienceApp,
    // Shares its target with the customer details card, so an application in both places has two
    // cards that lead to the same list.
    create: () => ({
      id: "e-commerce",
      title: "E-commerce app",
      description: "Access the app in customer details.",
      actionLabel: "Go to Details",
      target: `${AppPaths.chats.chats}/all`,
    }),
  },
  {
    isTaken: (app) => toPlacedWidget(app, AppWidgetPlacement.Plugin, AppProduct.Fernholt) !== undefined,
    create: () => ({
      id: "ticket-details",
      title: "Ticket details",
      description: "Access the app in ticket details in Inbox.",
      actionLabel: "Go to Tickets",
      target: `${AppPaths.inbox.base}/tickets`,
    }),
  },
];

/**
 * Each place yields at most one card, which keeps the ids unique as React keys. A legacy
 * application with a fullscreen widget, for example, gives "settings" and then "fullscreen"; one
 * that passes no test gives an empty array.
 */
export const listAppPlacements = (app: MarketplaceApp): AppOverviewPlacement[] =>
  PLACES.filter(({ isTaken }) => isTaken(app)).map(({ create }) => create(app));
