/**
 * Supplies the description and checkpoints of the connect and sales dialogs, looked up by slug
 * through `getIntegrationCopy`. The vote dialog brings its own text and doesn't use them. Keys
 * must equal the slugs of the listings exactly, including hyphens as in `adobe-commerce`. An
 * integration without an entry still gets a usable dialog, just with its heading, logo and
 * buttons.
 */
interface IntegrationCopy {
  description: string;
  /**
   * The dialog uses each text as a React key, so the texts of one integration must differ from
   * each other.
   */
  checkpoints: readonly string[];
}

/**
 * One object shared by the three commerce slugs, so an edit shows up in the dialogs of all three.
 * A slug that needs different texts has to get an entry of its own.
 */
const COMMERCE: IntegrationCopy = {
  description: "Increase your sales by converting chatters 266% better.",
  checkpoints: ["Send customers personalized product advice", "Track your chat sales directly in Ruxo"],
};

/** The texts of the connect and sales dialogs, by slug. */
const COPY: Record<string, IntegrationCopy> = {
  messenger: {
    description: "Bring Messenger chats into your inbox and keep all your conversations in one place.",
    checkpoints: [
      "Connect multiple Facebook pages to Ruxo",
      "Receive Messenger messages as chats in your inbox",
      "Share a chat link or QR code for each page",
      "Let AI Agent handle Messenger chats",
    ],
  },
  instagram: {
    description: "Bring Instagram conversations into your inbox and keep your customer messages in one place.",
    checkpoints: [
      "Receive DMs and story replies as chats in your inbox",
      "Let AI Agent handle Instagram conversations",
      "Connect multiple Instagram accounts without a Facebook Page",
    ],
  },
  twilio: {
    description: "Send and receive SMS from your inbox and keep all your conversations in one place.",
    checkpoints: ["Connect multiple Twilio numbers to Ruxo", "Receive SMS messages as chats in your inbox"],
  },
  hubspot: {
    description: "Sync CRM data between Ruxo and HubSpot and keep your sales pipeline up to date.",
    checkpoints: ["Add leads to HubSpot automatically", "Sync contact data between Ruxo and HubSpot"],
  },
  mailchimp: {
    description: "Add chat leads to your Mailchimp audience and grow your mailing list from conversations.",
    checkpoints: ["Add leads to Mailchimp from chats", "Let customers subscribe through website widget"],
  },
  shopify: {
    description: "Give your team instant order information without leaving the conversation.",
    checkpoints: [
      "See customers' carts and orders in chats and tickets",
      "Create Shopify customers from visitor details",
    ],
  },
  slack: {
    description: "Keep your team in the loop on customer conversations happening in Ruxo.",
    checkpoints: ["Get daily chat reports in Slack", "Send lead alerts to your team automatically"],
  },
  whatsapp: {
    description: "Bring WhatsApp conversations into your inbox and keep all your chats in one place.",
    checkpoints: [
      "Connect multiple WhatsApp numbers to Ruxo",
      "Receive WhatsApp messages as chats in your inbox",
      "Share a chat link or QR code for each number",
      "Let AI Agent handle WhatsApp chats",
    ],
  },
  "adobe-commerce": COMMERCE,
  bigcommerce: COMMERCE,
  medusa: COMMERCE,
  chatgpt: {
    description: "Handle customer requests and work with Ruxo data in ChatGPT.",
    checkpoints: [
      "Explore customer activity and find patterns in the data",
      "Manage chats, tickets, and customer information",
      "Use Ruxo alongside your connected ChatGPT plugins",
    ],
  },
  claude: {
    description: "Solve customer cases and analyze business data directly from Claude.",
    checkpoints: [
      "Analyze reports and customer context in natural language",
      "Reply to tickets, chats, and update customer information",
      "Use Ruxo context in workflows with other Claude connectors",
    ],
  },
};

/**
 * `Object.hasOwn` keeps a slug such as `constructor` from finding an inherited member of the
 * object, which a plain lookup would return. `hubspot` gives its entry, and an unknown slug gives
 * empty texts, so callers can spread the result without checking for undefined.
 */
export const getIntegrationCopy = (slug: string): IntegrationCopy =>
  (Object.hasOwn(COPY, slug) && COPY[slug]) || { description: "", checkpoints: [] };
