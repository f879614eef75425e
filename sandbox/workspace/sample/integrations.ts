/*
 * Supplies the sample's applications, websites, store account and product updates. Application ids
 * come from the deployment config, so they match what the rest of the program looks up there,
 * while the other ids are derived from fixed texts. Dates are counted back from the moment of the
 * call, which keeps the sample looking recent.
 */
import deployment from "@/foundation/config/deployment.json";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import type { Website } from "@/services/websites/websites.types";
import { idFrom } from "../ids";
import type { ProductUpdates } from "../workspace.types";

const { omnichannels, productIntegrations, web } = deployment.config;
/**
 * A day has 86,400,000 milliseconds; `daysAgo(0)` is the present moment.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

/**
 * The slug is the name in lower case with hyphens for spaces, so "WhatsApp" becomes `whatsapp`.
 * The custom properties hold the text "true", not a boolean.
 */
const createChannelApp = (name: string, id: string, clientId: string): MarketplaceApp => ({
  id,
  slug: name.toLowerCase().replaceAll(" ", "-"),
  name,
  authorization: { clientId },
  elements: { widgets: [] },
  customProps: { isChannel: "true", hideInSideNav: "true" },
});

/**
 * Builds new objects on each call, so a change to one workspace's applications doesn't reach
 * another's.
 */
export const createApplications = (): MarketplaceApp[] => [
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
];

/** All channel applications are there from the start. */
export const INSTALLED_APPLICATION_IDS = createApplications().map(({ id }) => id);

/**
 * One site is connected and active up to now; the other has never been connected, so both its
 * activity dates are null.
 */
export const createWebsites = (): Website[] => [
  {
    uuid: idFrom("website shop"),
    hostname: "birchandbloom.example",
    status: "connected",
    first_activity_date: daysAgo(410),
    last_activity_date: daysAgo(0),
    author_account_id: null,
  },
  {
    uuid: idFrom("website blog"),
    hostname: "blog.birchandbloom.example",
    status: "not_connected",
    first_activity_date: null,
    last_activity_date: null,
    author_account_id: null,
  },
];

/**
 * A null `uninstalled_at` marks the store as still connected.
 */
export const createExternalAccounts = (): ExternalAccount[] => [
  {
    uuid: idFrom("store shopify"),
    platform: "shopify",
    platform_app_name: "ruxo",
    external_reference: "birch-and-bloom",
    name: "Birch & Bloom",
    uninstalled_at: null,
    summary: { primary_domain: "birchandbloom.example" },
  },
];

export const createProductUpdates = (): ProductUpdates => {
  // The placeholder has to be filled in before the address can be used. No slash is added before
  // `updates`, so the configured address must bring its own.
  const allUpdatesUrl = `${web.helpCenter.replace("{frameOrigin}", "sandbox:")}updates`;
  // The title also makes the last part of the address, so two updates with the same title would
  // share one: "Tags by team" ends in `/tags-by-team`.
  const update = (title: string, days: number) => ({
    id: idFrom(title),
    title,
    url: `${allUpdatesUrl}/${title.toLowerCase().replaceAll(" ", "-")}`,
    publishedAt: daysAgo(days),
  });
  return {
    updates: [update("Summaries in your language", 3), update("Faster chat search", 17), update("Tags by team", 41)],
    allUpdatesUrl,
  };
};
