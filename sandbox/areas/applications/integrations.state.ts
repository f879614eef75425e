/*
 * Builds the directory of integrations for a sample workspace from a fixed table. The table names
 * only what differs from the usual case, and createListing fills in the rest. Every sample gets
 * listings of its own, which matters because joining a waitlist changes a listing in place.
 */
import type { IntegrationListing } from "@/services/applications/integrations.instance";
import { FRAME_ORIGIN } from "../../core/wire";
import type { AreaState } from "../../core/workspace";

interface IntegrationsData {
  /** The directory of integrations. */
  integrations: IntegrationListing[];
}

declare module "../../core/workspace" {
  interface Workspace extends IntegrationsData {}
}

/**
 * Shared with the endpoints, which serve the logos under this path, so the URLs below and the
 * route stay in step.
 */
export const LOGOS_PATH = "/outside/integration-logos";

interface Entry {
  name: string;
  description: string;
  available?: boolean;
  waitlisted?: boolean;
}

/**
 * The key is the slug, which finds the listing and names its logo file. The order is that of the
 * directory.
 */
const ENTRIES: Record<string, Entry> = {
  messenger: { name: "Messenger", description: "Answer Facebook messages as chats" },
  instagram: { name: "Instagram", description: "Answer direct messages as chats" },
  whatsapp: { name: "WhatsApp", description: "Answer WhatsApp messages as chats" },
  twilio: { name: "Twilio", description: "Answer text messages as chats" },
  shopify: { name: "Shopify", description: "See orders beside the conversation" },
  hubspot: { name: "HubSpot", description: "Keep leads and contacts in sync" },
  mailchimp: { name: "Mailchimp", description: "Grow your mailing list from chats" },
  slack: { name: "Slack", description: "Send reports and alerts to your team" },
  chatgpt: { name: "ChatGPT", description: "Work with Ruxo data in your assistant" },
  claude: { name: "Claude", description: "Work with Ruxo data in your assistant" },
  "adobe-commerce": { name: "Adobe Commerce", description: "Track the sales of your chats", available: false },
  bigcommerce: {
    name: "BigCommerce",
    description: "Track the sales of your chats",
    available: false,
    waitlisted: true,
  },
  salesforce: { name: "Salesforce", description: "Keep leads and contacts in sync", available: false },
  "google-calendar": { name: "Google Calendar", description: "Book meetings from a chat", available: false },
};

/**
 * An entry counts as available and not on the waitlist unless it says otherwise: "salesforce" ends
 * up unavailable with no waitlist entry, "bigcommerce" unavailable but waitlisted. The name and
 * description pass through as they are.
 */
const createListing = ([slug, { available = true, waitlisted = false, ...texts }]: [string, Entry]) => ({
  ...texts,
  slug,
  available,
  waitlisted,
  logoUrl: `${FRAME_ORIGIN}${LOGOS_PATH}/${slug}.svg`,
  darkLogoUrl: "",
});

export const state: AreaState<IntegrationsData> = {
  createSample: () => ({ integrations: Object.entries(ENTRIES).map(createListing) }),
};
