/*
 * Draws a team's avatar from its name, hidden from screen readers.
 */
import { Avatar, type AvatarSize } from "@/design-system/avatar/Avatar";

export function TeamAvatar({ name, size = "sm" }: { name: string; size?: AvatarSize }) {
  return <Avatar type="text" text={name} size={size} shape="rounded-square" aria-hidden="true" />;
}
