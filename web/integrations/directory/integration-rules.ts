import { getConfig } from "@/foundation/config/config.instance";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import type { IntegrationListing } from "@/services/applications/integrations.instance";
import { Permission } from "@/services/permissions/permissions";

interface IntegrationRule {
  /** The messaging channel that it is. */
  channel?: ChatChannel;
  /** Its connection starts at `target`. Others are used in the playbook. */
  hasConnectFlow?: boolean;
  /** A path of the application, or a URL of another one. */
  target: string;
  /** Where the chat widget is added to the store. */
  storeWidgetTarget?: string;
  requiredPermission?: Permission;
}

const IN_PLAYBOOK: IntegrationRule = { target: PLAYBOOK };

const toChannelRule = (channel: ChatChannel): IntegrationRule => ({
  channel,
  hasConnectFlow: true,
  target: SettingsPaths.CHANNEL(channel),
  requiredPermission: Permission.ManageQuintaroApplications,
});

const RULES: Record<string, () => IntegrationRule> = {
  messenger: () => toChannelRule("messenger"),
  instagram: () => toChannelRule("instagram"),
  twilio: () => toChannelRule("twilio"),
  whatsapp: () => toChannelRule("whatsapp"),
  shopify: () => ({
    ...IN_PLAYBOOK,
    storeWidgetTarget: SettingsPaths.INSTALL_SHOPIFY,
    requiredPermission: Permission.ManageQuintaroApplications,
  }),
  chatgpt: () => ({ hasConnectFlow: true, target: getConfig().developers.chatGptApp }),
  claude: () => ({ hasConnectFlow: true, target: getConfig().developers.claudeConnector }),
};

export const getIntegrationRule = (slug: string): IntegrationRule =>
  (Object.hasOwn(RULES, slug) && RULES[slug]?.()) || IN_PLAYBOOK;

/** Integrations that the sales team sets up on request, until they are available to all. */
const SOLD_BY_SALES = ["adobe-commerce", "bigcommerce", "medusa"];

export const isRoutedToSales = (slug: string): boolean => SOLD_BY_SALES.includes(slug);

const getRank = ({ slug, available }: IntegrationListing): number =>
  available ? (getIntegrationRule(slug).hasConnectFlow ? 0 : 1) : 2;

/** Those that can be connected first, then those for the playbook, then those that can only be requested. */
export const compareIntegrations = (a: IntegrationListing, b: IntegrationListing): number =>
  getRank(a) - getRank(b) || a.name.localeCompare(b.name);
