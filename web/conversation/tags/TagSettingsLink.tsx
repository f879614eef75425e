/*
 * Decides who may manage the tags of a section and links to the matching settings page. The
 * permission hook and the link are independent: the link doesn't check the permission, so callers
 * do that before they render it.
 */
import { useHref } from "react-router";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import type { TagPickerType } from "./tag-options";

const MANAGE_PERMISSIONS = { chats: Permission.TagsAllWrite, tickets: Permission.ManageTicketsTags };

export const useCanManageTags = (type: TagPickerType): boolean =>
  usePermissionState(MANAGE_PERMISSIONS[type]).hasPermission;

/** Opens the settings of a kind of tags in a new tab, so that the conversation stays on screen. */
export function TagSettingsLink({ type, ...button }: Omit<ButtonProps, "type"> & { type: TagPickerType }) {
  // Needs a router above it. The remaining button props are spread last, so a caller can override
  // the defaults below.
  const href = useHref(type === "chats" ? SettingsPaths.TAGS_CHAT : SettingsPaths.TAGS_TICKET);
  return (
    <Button
      size="sm"
      icon={OpenInNew}
      iconPosition="right"
      href={href}
      target="_blank"
      rel="noopener noreferrer"
      {...button}
    />
  );
}
