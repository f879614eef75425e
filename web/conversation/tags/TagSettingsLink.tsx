import { useHref } from "react-router";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { TagPickerType } from "./tag-options";

/** Opens the settings of a kind of tags in a new tab, so that the conversation stays on screen. */
export function TagSettingsLink({ type, ...button }: Omit<ButtonProps, "type"> & { type: TagPickerType }) {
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
