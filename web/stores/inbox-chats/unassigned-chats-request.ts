/*
 * Combines the shared request defaults with the agent's groups, a page size and a sort order. When
 * an argument is omitted, it is read from the store or the group configuration at the moment of
 * the call.
 */
import type { ListChatsRequest } from "@/services/agent-chat/chat.types";
import { DEFAULT_CHATS_REQUEST } from "@/services/agent-chat/chats/chat-lists";
import { getUserGroupIds } from "@/services/configuration/groups/get-user-group-ids";
import type { SortOrder } from "./inbox-chats.types";
import { useInboxChatsStore } from "./use-inbox-chats-store";

const PAGE_SIZE = 21;

/** The request for the signed-in agent's unassigned chats, which is also part of their cache key. */
export function getUnassignedChatsRequest(
  order: SortOrder | undefined = useInboxChatsStore.getState().viewOrder.unassigned,
  groupIds: readonly string[] = getUserGroupIds(),
): ListChatsRequest {
  // Spreading `false` adds nothing, so an empty group list sends no `group_ids` of its own, while
  // ["3", "7"] becomes [3, 7].
  return {
    ...DEFAULT_CHATS_REQUEST,
    filters: {
      ...DEFAULT_CHATS_REQUEST.filters,
      ...(groupIds.length > 0 && { group_ids: groupIds.map(Number) }),
    },
    limit: PAGE_SIZE,
    sort_order: order ?? "desc",
  };
}
