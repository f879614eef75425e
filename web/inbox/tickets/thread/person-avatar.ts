import type { StackAvatar } from "@/design-system/avatar-stack/AvatarStack";
import { getAvatarType } from "@/people/customer-avatar";

/** The props of a person's avatar: their image, or else their initials. */
export function toAvatar({ name, avatar }: { name: string; avatar?: string }): StackAvatar {
  return { type: getAvatarType(avatar, name), src: avatar, text: name, alt: `${name} avatar` };
}
