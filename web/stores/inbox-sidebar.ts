import { omit } from "es-toolkit";
import { createStore } from "zustand";
import { singleton } from "@/foundation/config/singleton";
import { decodeSidebarFromBase64, encodeSidebarToBase64, type InboxSidebar } from "@/foundation/paths/inbox-sidebar";

interface InboxSidebarStore {
  /** The open drawer of each conversation, encoded as in the URL's `sidebar` parameter; null when there are none. */
  state: Record<string, string> | null;
  /** The conversation whose drawer was opened last, until the agent leaves it. */
  opened: string | null;
  setSidebar: (key: string, sidebar: InboxSidebar) => void;
  /** Drops an entry that can't be decoded. */
  getSidebar: (key: string) => InboxSidebar | null;
  clean: (key: string) => void;
  /** Call this when the conversation leaves the screen. Its drawer stays open for when the agent returns. */
  leave: (key: string) => void;
}

export const getInboxSidebarStore = singleton(() =>
  createStore<InboxSidebarStore>((set, get) => ({
    state: null,
    opened: null,
    setSidebar: (key, sidebar) =>
      set({ state: { ...get().state, [key]: encodeSidebarToBase64(sidebar) }, opened: key }),
    getSidebar(key) {
      const encoded = get().state?.[key];
      if (encoded === undefined) return null;
      const sidebar = decodeSidebarFromBase64(encoded);
      if (!sidebar) get().clean(key);
      return sidebar;
    },
    clean(key) {
      const others = omit(get().state ?? {}, [key]);
      set({ state: Object.keys(others).length > 0 ? others : null });
    },
    leave(key) {
      if (get().opened === key) set({ opened: null });
    },
  })),
);

/** The store's actions, without a subscription. */
export const useInboxSidebarStore = (): Omit<InboxSidebarStore, "state" | "opened"> =>
  getInboxSidebarStore().getState();
