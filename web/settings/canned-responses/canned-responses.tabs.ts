/*
 * Defines the chat and ticket tabs with their paths and icons, from which CannedResponsesPage gets
 * its tab items through useSettingsTabItems.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Chats } from "@/icons/lib/Chats";
import { Tickets } from "@/icons/lib/Tickets";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";

export const cannedResponsesTabs: SettingsTab[] = [
  { id: "chat", title: "Chat responses", path: SettingsPaths.CANNED_RESPONSES_CHAT, icon: Chats },
  { id: "ticket", title: "Ticket responses", path: SettingsPaths.CANNED_RESPONSES_TICKET, icon: Tickets },
];
