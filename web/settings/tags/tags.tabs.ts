import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";
import { Permission } from "@/services/permissions/permissions";

export type TagKind = "chat" | "ticket";

export const tagsTabs: (SettingsTab & { id: TagKind })[] = [
  { id: "chat", title: "Chat tags", path: SettingsPaths.TAGS_CHAT },
  { id: "ticket", title: "Ticket tags", path: SettingsPaths.TAGS_TICKET },
];

const CHAT_TAB_ONLY = tagsTabs.slice(0, 1);

/** The ticket tags are a setting of the help desk. Those without a help desk see what it would offer. */
export const getVisibleTagsTabs = (has: (permission: Permission) => boolean) =>
  !has(Permission.TicketingModuleAccess) || has(Permission.ViewFernholtSettings) ? tagsTabs : CHAT_TAB_ONLY;

export const MANAGE_PERMISSIONS = { chat: Permission.TagsAllWrite, ticket: Permission.ManageTicketsTags };
