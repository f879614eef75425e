import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";
import { Permission } from "@/services/permissions/permissions";

export type TagKind = "chat" | "ticket";

export const tagsTabs: (SettingsTab & { id: TagKind })[] = [
  { id: "chat", title: "Chat tags", path: SettingsPaths.TAGS_CHAT },
  { id: "ticket", title: "Ticket tags", path: SettingsPaths.TAGS_TICKET },
];

export const MANAGE_PERMISSIONS = { chat: Permission.TagsAllWrite, ticket: Permission.ManageTicketsTags };
