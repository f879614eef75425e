import { memo } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { customerAvatarBadge, toCustomerAvatar } from "@/people/customer-avatar";

interface ChatAvatarProps {
  name: string;
  id: string | undefined;
  email: string | undefined;
  avatar: string | undefined;
  isVip: boolean;
}

/** A row's avatar. Memoized: rows re-render on each message, but their customer rarely changes. */
export const ChatAvatar = memo(function ChatAvatar({ name, isVip, ...customer }: ChatAvatarProps) {
  return <Avatar size="sm" alt="" {...toCustomerAvatar(customer, name)} {...customerAvatarBadge({ isVip })} />;
});
