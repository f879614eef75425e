/*
 * Defines the tabs of the email settings and the guide section that belongs to each. The layout
 * builds its tab bar from the list and uses the active tab's area as the key into the help links.
 */
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Reply } from "@/icons/lib/Reply";
import { World } from "@/icons/lib/World";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";

/**
 * The constant and the type share a name, so one import serves both as values and as the union
 * "forwarding" | "reply" | "domains".
 */
export const EmailSettingsTab = { FORWARDING: "forwarding", REPLY: "reply", DOMAINS: "domains" } as const;
export type EmailSettingsTab = (typeof EmailSettingsTab)[keyof typeof EmailSettingsTab];

export const emailSettingsTabs: (SettingsTab & { area: EmailSettingsTab })[] = [
  {
    id: "forwarding-addresses",
    title: "Forwarding",
    path: SettingsPaths.EMAIL_FORWARDING,
    icon: EmailLetter,
    area: EmailSettingsTab.FORWARDING,
  },
  {
    id: "reply-addresses",
    title: "Replying",
    path: SettingsPaths.EMAIL_REPLY_ADDRESSES,
    icon: Reply,
    area: EmailSettingsTab.REPLY,
  },
  { id: "domains", title: "Domains", path: SettingsPaths.EMAIL_DOMAINS, icon: World, area: EmailSettingsTab.DOMAINS },
];

/**
 * Returns a function, so the address is built when asked for and not while the module loads.
 */
const guideUrl = (anchor: string) => () => helpArticleUrl(`setting-up-the-email-channel/#${anchor}`);

/**
 * The Record type makes an area without a link a compile error.
 */
export const emailChannelHelpLinks: Record<EmailSettingsTab, () => string> = {
  forwarding: guideUrl("setting-up-forwarding"),
  reply: guideUrl("managing-the-reply-address"),
  domains: guideUrl("adding-a-custom-domain"),
};
