import { create } from "zustand";

interface TitleBadge {
  /** The prefix of the window's title; empty for none. */
  badge: string;
  setBadge: (badge: string) => void;
}

export const useTitleBadge = create<TitleBadge>((set) => ({ badge: "", setBadge: (badge) => set({ badge }) }));
