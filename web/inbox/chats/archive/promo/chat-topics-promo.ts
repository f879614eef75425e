import { create } from "zustand";
import { accountQuery } from "@/services/accounts/accounts.get";
import { routingStatusQuery } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { getAppliedKeys } from "../filters/archive-filters";
import { useArchiveFilters } from "../filters/use-archive-filters";

/** The chats that the user has opened while researching, since the application started. */
export const useOpenedChatsStore = create(() => ({ openedChats: 0 }));

export const countOpenedChat = () =>
  useOpenedChatsStore.setState(({ openedChats }) => ({ openedChats: openedChats + 1 }));

/** Who reads through a filtered archive while not accepting chats is likely looking for patterns. */
export function useIsResearching(): boolean {
  const isFiltered = getAppliedKeys(useArchiveFilters().filters).length > 0;
  const email = accountQuery.useQuery().data?.email ?? "";
  const { data } = routingStatusQuery.useQuery(email, { enabled: isFiltered && email !== "" });
  return isFiltered && data?.status === RoutingStatus.NotAcceptingChats;
}
