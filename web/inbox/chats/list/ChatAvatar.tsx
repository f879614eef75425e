import { memo } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";

interface ChatAvatarProps {
  name: string;
  picture: string | undefined;
}

/** The customer of a row. Rows are drawn with each message, their customers hardly ever change. */
export const ChatAvatar = memo(function ChatAvatar({ name, picture }: ChatAvatarProps) {
  return picture ? (
    <Avatar type="image" size="sm" src={picture} alt="" />
  ) : (
    <Avatar type="text" size="sm" text={name} alt="" />
  );
});
