/*
 * Shows the sort order of one list as a button and flips it on a click. The order lives in the
 * inbox store under the view's key, which the button subscribes to and writes back.
 */
import { memo } from "react";
import { Button } from "@/design-system/button/Button";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import type { ViewOrderKey } from "@/stores/inbox-chats/list-state";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

const TEXTS = { asc: "Oldest first", desc: "Newest first" };
/**
 * Waits run opposite to dates: the shortest belongs to the chat that came last.
 */
const QUEUE_TEXTS = { asc: "Shortest wait first", desc: "Longest wait first" };

/** Reverses a list's sort order. Memoized, since a virtual list renders its headers with every row. */
export const SortOrderToggle = memo(function SortOrderToggle({
  view,
  disabled,
}: {
  view: ViewOrderKey;
  disabled?: boolean;
}) {
  // Any stored value but "asc", or none, counts as "desc", so the first click on an unset view
  // stores "asc".
  const order = useInboxChatsStore((state) => (state.viewOrder[view] === "asc" ? "asc" : "desc"));
  const texts = view === ChatViewType.Queued ? QUEUE_TEXTS : TEXTS;
  return (
    <Button
      kind="plain"
      size="xs"
      disabled={disabled}
      icon={order === "asc" ? ArrowUpward : ArrowDownward}
      aria-label={`Sort order: ${texts[order]}`}
      tooltipContent={texts[order]}
      onClick={() => useInboxChatsStore.getState().setViewOrder(view, order === "asc" ? "desc" : "asc")}
    />
  );
});
