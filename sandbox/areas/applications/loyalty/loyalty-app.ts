/*
 * Describes the loyalty programme as two marketplace applications that embed the same page, one
 * for each product. Both show a placeholder section before the page has loaded, and the one for
 * chats also has buttons.
 */
import { AppButtonAction, AppProduct, type MarketplaceApp } from "@/services/applications/applications.types";
import { FRAME_ORIGIN, OWN_ORIGIN } from "../../../core/wire";

export const LOYALTY_PATH = "/outside/bloom-club";
/**
 * The slash at the end matters: the page's script fetches "points" relative to it.
 */
const PAGE = `${FRAME_ORIGIN}${LOYALTY_PATH}/`;

const SECTIONS = [
  { name: "club", title: "Bloom Club", components: [{ type: "label_value", data: { value: "Loading…" } }] },
];

/**
 * The placeholder travels as JSON text, under the key that the product uses for its details
 * sections.
 */
function createApp(name: string, product: AppProduct, widgetId: string, sectionsKey: string): MarketplaceApp {
  const shortcut = { initialState: JSON.stringify({ [sectionsKey]: SECTIONS }) };
  return {
    id: `app-${widgetId}`,
    slug: `bloom-club-${product}`,
    name,
    product,
    icons: { small: `${PAGE}icon.svg` },
    elements: { widgets: [{ id: widgetId, url: PAGE, placement: "plugin", shortcut }] },
  };
}

/** The shop's loyalty programme: a third-party application, once for chats and once for tickets. */
export function createLoyaltyApps(): MarketplaceApp[] {
  const chats = createApp("Bloom Club", AppProduct.Quintaro, "clubchats", "customerDetailsSections");
  const buttons = [
    { id: "club-card", label: "Show member card", action: AppButtonAction.OpenModal, sourceUrl: PAGE },
    {
      id: "club-bonus",
      label: "Grant 50 bonus points",
      action: AppButtonAction.SendWebhook,
      sourceUrl: `${OWN_ORIGIN}${LOYALTY_PATH}/bonus`,
    },
  ];
  // Spreading the old elements keeps the widget beside the new buttons.
  return [
    { ...chats, elements: { ...chats.elements, buttons } },
    createApp("Bloom Club for tickets", AppProduct.Fernholt, "clubtickets", "ticketDetailsSections"),
  ];
}
