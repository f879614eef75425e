import { memo } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";

interface ChatAvatarProps {
  name: string;
  picture: string | undefined;
}

/** A row's avatar. Memoized: rows re-render on each message, but their customer rarely changes. */
export const ChatAvatar = memo(function ChatAvatar({ name, picture }: ChatAvatarProps) {
  return picture ? (
    <Avatar type="image" size="sm" src={picture} alt="" />
  ) : (
    <Avatar type="text" size="sm" text={name} alt="" />
  );
});
