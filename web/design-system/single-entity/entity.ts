/*
 * Turns an entity into avatar props, with its name as text when there is no image.
 */
import type { AvatarProps } from "../avatar/Avatar";

export interface Entity {
  name: string;
  /** The URL of an image. */
  avatar?: string | null;
}

export function getEntityAvatar({ name, avatar }: Entity): AvatarProps {
  return { type: avatar ? "image" : "text", src: avatar ?? undefined, text: name, alt: `${name}'s avatar` };
}
