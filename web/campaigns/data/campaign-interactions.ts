/*
 * Defines which interactions a campaign can count, with the wording and icon of each. The union
 * type is derived from the list and the record is keyed by that type, so a kind added to the list
 * doesn't compile until it has an entry. Labels for a count are then looked up in the record by
 * type.
 */
import { plural } from "@/foundation/format/numbers";
import type { IconComponent } from "@/icons/icon-component";
import { Call } from "@/icons/lib/Call";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { Chats } from "@/icons/lib/Chats";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Link } from "@/icons/lib/Link";

/** The interactions that a campaign's buttons lead to. */
export const CAMPAIGN_BUTTON_INTERACTION_TYPES = ["message", "phone", "url", "webview", "copy"] as const;

/**
 * Keeps the button kinds in front, in their own order; other_chats comes last and belongs to no
 * button.
 */
export const CAMPAIGN_INTERACTION_TYPES = [...CAMPAIGN_BUTTON_INTERACTION_TYPES, "other_chats"] as const;
export type CampaignInteractionType = (typeof CAMPAIGN_INTERACTION_TYPES)[number];

interface Interaction {
  action: string;
  one: string;
  several: string;
  icon: IconComponent;
}

export const CAMPAIGN_INTERACTIONS: Record<CampaignInteractionType, Interaction> = {
  message: { action: "Send message", one: "Message sent", several: "Messages sent", icon: Chats },
  phone: { action: "Phone call", one: "Phone call", several: "Phone calls", icon: Call },
  url: { action: "Open link", one: "Link opened", several: "Links opened", icon: Link },
  webview: { action: "Snippet click", one: "Snippet click", several: "Snippet clicks", icon: ChatModernWindow },
  copy: { action: "Copy text", one: "Text copied", several: "Text copied", icon: ContentCopy },
  other_chats: { action: "Other chat", one: "Other chat", several: "Other chats", icon: Chats },
};

/**
 * The count only selects the wording; for copy both forms read the same.
 */
export const getInteractionResultLabel = (type: CampaignInteractionType, count: number): string =>
  plural(count, CAMPAIGN_INTERACTIONS[type].one, CAMPAIGN_INTERACTIONS[type].several);
