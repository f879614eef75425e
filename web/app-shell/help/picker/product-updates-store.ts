import { createPersistedStore } from "@/stores/persist-store";

interface ProductUpdatesStore {
  /** When the newest update that the agent has seen was published, as an ISO string. */
  lastSeenPublishedAt: string | null;
  markSeen: (publishedAt: string) => void;
}

export const productUpdatesStore = createPersistedStore<ProductUpdatesStore>({
  name: "ProductUpdates",
  create: (set, get) => ({
    lastSeenPublishedAt: null,
    markSeen(publishedAt) {
      const { lastSeenPublishedAt } = get();
      if (lastSeenPublishedAt && Date.parse(publishedAt) <= Date.parse(lastSeenPublishedAt)) return;
      set({ lastSeenPublishedAt: publishedAt });
    },
  }),
  persisted: ["lastSeenPublishedAt"],
});

export const useProductUpdatesStore = productUpdatesStore;
