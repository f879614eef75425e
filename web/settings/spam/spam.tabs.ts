/*
 * Defines the two tabs of the spam settings, in the order given to the layout.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";

export const spamTabs: SettingsTab[] = [
  { id: "trusted", title: "Trusted addresses", path: SettingsPaths.SPAM_TRUSTED },
  { id: "blocked", title: "Blocked addresses", path: SettingsPaths.SPAM_BLOCKED },
];
