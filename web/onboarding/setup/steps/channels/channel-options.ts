import type { IconComponent } from "@/icons/icon-component";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { Webflow } from "@/icons/lib/Webflow";
import { WordpressColored } from "@/icons/lib/WordpressColored";
import {
  type LegacyProductOrigin,
  resolveLegacyProductOrigin,
} from "@/services/accounts/products/resolve-legacy-product-origin";
import { type ProductSource, parseProductSource } from "@/services/configuration/product-source";
import type { SetupAnswers } from "../../flow/setup-flow.types";
import { getSetupChannelIcon } from "../../preview/channel-pile/channel-icons";

export interface ChannelOption {
  /** The channel's key in the onboarding configuration. */
  id: string;
  label: string;
  icon: IconComponent | undefined;
}

const WEBSITE_WIDGET = "quintaro";

const createOption = (id: string, label: string): ChannelOption => ({ id, label, icon: getSetupChannelIcon(id) });

export const CHANNEL_OPTIONS: readonly ChannelOption[] = [
  createOption(WEBSITE_WIDGET, "Website widget"),
  createOption("email", "Email"),
  createOption("whatsapp", "WhatsApp"),
  createOption("messenger", "Messenger"),
  createOption("instagram", "Instagram"),
  createOption("telegram", "Telegram"),
  createOption("sms", "SMS"),
];

/** The website widget of a workspace that was created from one of these platforms. */
const INTEGRATION_OPTIONS: Record<ProductSource, ChannelOption> = {
  shopify: { id: WEBSITE_WIDGET, label: "Shopify", icon: ShopifyColored },
  wordpress: { id: WEBSITE_WIDGET, label: "WordPress", icon: WordpressColored },
  webflow: { id: WEBSITE_WIDGET, label: "Webflow", icon: Webflow },
};

export function getIntegrationOption(productSourceId: string): ChannelOption | undefined {
  const platform = parseProductSource(productSourceId);
  return platform ? INTEGRATION_OPTIONS[platform] : undefined;
}

/** What the owner already does with the legacy product that they come from. */
const LEGACY_CHANNELS: Record<LegacyProductOrigin, string> = {
  quintaro: WEBSITE_WIDGET,
  mirrowe: WEBSITE_WIDGET,
  fernholt: "email",
};

/** The options that start selected, in the order of the list. */
export function getInitialChannels({ channels = {}, productSourceUrl }: Partial<SetupAnswers>): string[] {
  const origin = resolveLegacyProductOrigin(productSourceUrl);
  const legacyChannel = origin && LEGACY_CHANNELS[origin];
  return CHANNEL_OPTIONS.map(({ id }) => id).filter((id) => channels[id] === true || id === legacyChannel);
}

/** Every channel, since an update replaces the whole map. */
export function toChannelMap(
  selected: readonly string[],
  integration: ChannelOption | undefined,
  saved: Record<string, boolean> = {},
): Record<string, boolean> {
  const isSelected = (id: string) => selected.includes(id) || id === integration?.id;
  return { twilio: false, ...saved, ...Object.fromEntries(CHANNEL_OPTIONS.map(({ id }) => [id, isSelected(id)])) };
}

/** How analytics sums up the choice. */
export function getChannelIntent(selected: readonly string[]): "email" | "chat" | "chat_and_email" {
  if (!selected.includes("email")) return "chat";
  return selected.length > 1 ? "chat_and_email" : "email";
}
