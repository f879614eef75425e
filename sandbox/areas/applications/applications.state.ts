/*
 * Builds the applications part of a sample workspace: the catalogue, the installed ids, the
 * granted bonus points and the delivery days. The ids and client ids of the channel applications
 * come from the sandbox configuration, while the delivery and loyalty applications are made by
 * their own modules. Each sample gets new objects, so changes in one workspace don't reach
 * another.
 */
import { config } from "@/foundation/config/sandbox.json";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import type { AreaState } from "../../core/workspace";
import { createDeliveryApp } from "./delivery/delivery-app";
import { createLoyaltyApps } from "./loyalty/loyalty-app";

interface ApplicationsData {
  /** Everything in the marketplace. */
  applications: MarketplaceApp[];
  /**
   * Refers to entries of applications by id, so an entry can be in the marketplace without being
   * installed.
   */
  installedApplicationIds: string[];
  /** What agents have granted in the loyalty application, by customer id. */
  bonusPoints: Map<string, number>;
  /** The weekdays that were chosen in the delivery planner. */
  deliveryDays: string[];
}

/**
 * Merges these fields into the shared Workspace type, which lets the endpoints read them from any
 * workspace.
 */
declare module "../../core/workspace" {
  interface Workspace extends ApplicationsData {}
}

const { omnichannels, productIntegrations } = config;

/**
 * The slug comes from the name: "WhatsApp" becomes "whatsapp", and spaces would become hyphens.
 * The custom properties are the text "true", not booleans.
 */
const createChannelApp = (name: string, id: string, clientId: string): MarketplaceApp => ({
  id,
  slug: name.toLowerCase().replaceAll(" ", "-"),
  name,
  authorization: { clientId },
  elements: { widgets: [] },
  customProps: { isChannel: "true", hideInSideNav: "true" },
});

const createApplications = (): MarketplaceApp[] => [
  createChannelApp("Messenger", omnichannels.facebookMessengerAppId, omnichannels.facebookMessengerClientId),
  createChannelApp("WhatsApp", omnichannels.whatsappAppId, omnichannels.whatsappClientId),
  createChannelApp("Instagram", omnichannels.instagramAppId, omnichannels.instagramClientId),
  createChannelApp("Telegram", omnichannels.telegramAppId, omnichannels.telegramClientId),
  createChannelApp("Twilio", omnichannels.twilioAppId, omnichannels.twilioClientId),
  createChannelApp("SMS", omnichannels.smsAppId, omnichannels.smsClientId),
  {
    id: productIntegrations.fernholtAppId,
    slug: "tickets",
    name: "Tickets",
    customProps: { isService: "true" },
    elements: { widgets: [] },
  },
  createDeliveryApp(),
];

export const state: AreaState<ApplicationsData> = {
  // The catalogue holds all ten applications in every sample. A new workspace has none installed,
  // even with history; otherwise the eight built-in ones are installed, and history adds the two
  // for loyalty.
  createSample({ isNew, history }) {
    const builtIn = createApplications();
    const applications = [...builtIn, ...createLoyaltyApps()];
    // An application's frame runs beside every conversation, which the small sample of most tests can do without.
    const installed = history ? applications : builtIn;
    const installedApplicationIds = isNew ? [] : installed.map(({ id }) => id);
    return { applications, installedApplicationIds, bonusPoints: new Map(), deliveryDays: ["Tuesday", "Friday"] };
  },
};
