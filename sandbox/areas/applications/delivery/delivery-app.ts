import type { MarketplaceApp } from "@/services/applications/applications.types";
import { FRAME_ORIGIN } from "../../../core/wire";

export const DELIVERY_PATH = "/outside/delivery-planner";
const PAGE = `${FRAME_ORIGIN}${DELIVERY_PATH}`;

/** Plans when orders leave the shop: a third-party application with a settings page and a page of its own. */
export const createDeliveryApp = (): MarketplaceApp => ({
  id: "app-delivery-planner",
  slug: "delivery-planner",
  name: "Delivery planner",
  authorization: { clientId: "client-delivery-planner" },
  elements: {
    widgets: [
      { id: "deliverysettings", url: `${PAGE}/settings`, placement: "settings" },
      { id: "deliveryplan", url: `${PAGE}/plan`, placement: "fullscreen" },
    ],
  },
  tutorialUrl: `${FRAME_ORIGIN}/outside/help/planning-deliveries`,
  directInstallUrl: `${PAGE}/welcome`,
});
