import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { TransferCandidate } from "../chat.types";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** Who a chat can be transferred to. It changes with every agent's status. */
export const transferCandidatesQuery = createEntityQuery<TransferCandidate[]>({
  getKey: chatsKeys.listAgentsForTransfer,
  fetch: (chatId) => unwrap(chatsClient().listAgentsForTransfer({ chat_id: chatId })),
  freshness: { staleTime: 0 },
});
