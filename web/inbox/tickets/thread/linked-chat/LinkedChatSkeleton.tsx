/*
 * Shows a feed card's loading state with the chat icon, as one constant element that renders
 * share.
 */
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { FeedCardSkeleton } from "@/conversation/feed-card/FeedCardSkeleton";
import { Chats } from "@/icons/lib/Chats";

export const CHAT_AVATAR = <FeedCardAvatar icon={Chats} />;

export function LinkedChatSkeleton() {
  return <FeedCardSkeleton avatar={CHAT_AVATAR} />;
}
