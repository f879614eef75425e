/*
 * Connects, reconnects and disconnects pages, and keeps the cached list, page records and channel
 * state in step. When a request fails, the list is read again to see whether the change took place
 * after all, and if so the mutation goes on as a success. The changes to a single page share one
 * mutation key, by which useChangingFanpageIds finds those still running.
 */
import { useMutationState } from "@tanstack/react-query";
import { union, without } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import { patchQuery } from "@/foundation/query/cache-writes";
import { createMutationHook } from "@/foundation/query/resource";
import { markChannelConnected, refreshChannel } from "../channels/mark-channel";
import { connectedFanpagesKeys } from "./connected-fanpages.keys";
import { connectedFanpageQuery, connectedFanpagesQuery } from "./connected-fanpages.list";
import { messengerClient } from "./messenger.instance";
import type { ConnectAllResponse, ConnectedFanpage, FanpageConnection } from "./messenger.types";

/**
 * A page listed with an error doesn't count as found. Otherwise a failed reconnection would pass
 * for a success, since the page was on the list before.
 */
const orFindWorkingPage = (id: string) =>
  orFind(async () => (await connectedFanpagesQuery.fetchAll()).find((page) => page.page_id === id && !page.error));

async function cacheConnectedPage(page: ConnectedFanpage): Promise<void> {
  // The record is stored before its id joins the list, so that whoever reads the list finds the
  // page.
  connectedFanpageQuery.set(page.page_id, page);
  await connectedFanpagesQuery.addId(page.page_id);
  void markChannelConnected("messenger");
}

export const useConnectAllFanpages = createMutationHook({
  mutationKey: connectedFanpagesKeys.connectAllMutation,
  hasSecret: true,
  async mutationFn(connection: FanpageConnection) {
    // Must be read before the request, as the difference from the later list shows what was added.
    // If no list is cached, every page found later counts as added.
    const knownIds = connectedFanpagesQuery.read() ?? [];
    async function findAdded(): Promise<ConnectAllResponse | undefined> {
      const added = (await connectedFanpagesQuery.fetchAll()).filter(({ page_id }) => !knownIds.includes(page_id));
      // Finding no new page gives undefined, not an empty result, so that it doesn't pass for a
      // success.
      return added.length > 0 ? { results: added.map((page) => ({ ...page, status: "ok" })) } : undefined;
    }
    return unwrap(messengerClient().connectAllFanpages(connection)).catch(orFind(findAdded));
  },
  onSuccess({ results }) {
    const connected = results.filter(({ status }) => status === "ok");
    for (const { page_id, page_name } of connected) {
      // Only the id and the name come from the answer; the other fields are filled in to complete
      // the record.
      connectedFanpageQuery.set(page_id, { page_id, page_name, created_at: "", error: "", group: 0, license_id: 0 });
    }
    const toIds = (pages: typeof results) => pages.map(({ page_id }) => page_id);
    // Takes out every page the answer mentions and puts back the connected ones, so a listed page
    // that failed disappears. With ["1", "2"] cached, 2 and 4 connected and 3 failed, the list
    // becomes ["1", "2", "4"].
    patchQuery<string[]>(connectedFanpagesKeys.list, (ids) => union(without(ids, ...toIds(results)), toIds(connected)));
    if (connected.length > 0) void markChannelConnected("messenger");
  },
});

export const useConnectFanpage = createMutationHook({
  mutationKey: connectedFanpagesKeys.changeMutation,
  hasSecret: true,
  mutationFn: ({ id, data }: { id: string; data: FanpageConnection }) =>
    unwrap(messengerClient().connectFanpage(id, data)).catch(orFindWorkingPage(id)),
  onSuccess: cacheConnectedPage,
});

export const useReconnectFanpage = createMutationHook({
  mutationKey: connectedFanpagesKeys.changeMutation,
  hasSecret: true,
  mutationFn: ({ id, data }: { id: string; data: Pick<FanpageConnection, "fb_access_token"> }) =>
    unwrap(messengerClient().reconnectFanpage(id, data)).catch(orFindWorkingPage(id)),
  onSuccess: cacheConnectedPage,
});

export const useDisconnectFanpage = createMutationHook({
  mutationKey: connectedFanpagesKeys.changeMutation,
  // After a failure the page counts as disconnected if a newly fetched list no longer has its id.
  mutationFn: ({ id }: { id: string }) =>
    unwrapDeletion(messengerClient().disconnectFanpage(id)).catch(
      orFind(async () => !(await connectedFanpagesQuery.fetch()).includes(id)),
    ),
  onSuccess(_, { id }) {
    connectedFanpagesQuery.removeId(id);
    void refreshChannel("messenger");
  },
});

/** The ids of the pages that are being connected, reconnected or disconnected. */
export const useChangingFanpageIds = (): string[] =>
  useMutationState({
    filters: { mutationKey: connectedFanpagesKeys.changeMutation, status: "pending" },
    // The cast holds because each mutation under changeMutation takes an `id`; one added under
    // that key must do so too.
    select: ({ state }) => (state.variables as { id: string }).id,
  });
