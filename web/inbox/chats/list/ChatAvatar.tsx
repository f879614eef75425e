import { Avatar } from "@/design-system/avatar/Avatar";
import type { ChatListItemData } from "./chat-list-item-data";

export function ChatAvatar({ item: { customer, customerName } }: { item: ChatListItemData }) {
  return customer?.avatar ? (
    <Avatar type="image" size="sm" src={customer.avatar} alt="" />
  ) : (
    <Avatar type="text" size="sm" text={customerName} alt="" />
  );
}
