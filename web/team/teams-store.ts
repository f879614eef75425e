/*
 * Remembers the last selected team of each kind, the last selected teammate and which sections are
 * collapsed. Components read through the getters, which supply the fallbacks, and write through
 * the setters.
 */
import { createPersistedStore } from "@/stores/persist-store";

export type TeamKind = "chatting" | "ticketing";

export interface TeamsStoreData {
  /**
   * A kind has no entry until one of its teams is selected; the getter turns that gap into null.
   */
  lastSelectedTeamIds: Partial<Record<TeamKind, string>>;
  lastSelectedTeammateId: string | null;
  collapsedSections: Record<string, boolean>;
}

interface TeamsStore extends TeamsStoreData {
  getLastSelectedTeamId: (kind: TeamKind) => string | null;
  setLastSelectedTeamId: (kind: TeamKind, id: string) => void;
  setLastSelectedTeammateId: (id: string) => void;
  getIsSectionCollapsed: (key: string) => boolean;
  setIsSectionCollapsed: (key: string, collapsed: boolean) => void;
}

/** What the lists of teammates and teams remember on this device. */
export const useTeamsStore = createPersistedStore<TeamsStore>({
  name: "Teams",
  create: (set, get) => ({
    lastSelectedTeamIds: {},
    lastSelectedTeammateId: null,
    collapsedSections: {},
    getLastSelectedTeamId: (kind) => get().lastSelectedTeamIds[kind] ?? null,
    // The record is written as a whole, so the other kind's entry has to be copied along:
    // selecting chatting "3" after ticketing "7" keeps both.
    setLastSelectedTeamId: (kind, id) => set({ lastSelectedTeamIds: { ...get().lastSelectedTeamIds, [kind]: id } }),
    setLastSelectedTeammateId: (id) => set({ lastSelectedTeammateId: id }),
    // A section nobody has toggled yet counts as expanded.
    getIsSectionCollapsed: (key) => get().collapsedSections[key] ?? false,
    setIsSectionCollapsed: (key, collapsed) =>
      set({ collapsedSections: { ...get().collapsedSections, [key]: collapsed } }),
  }),
  persisted: ["lastSelectedTeamIds", "lastSelectedTeammateId", "collapsedSections"],
  personal: ["lastSelectedTeamIds", "lastSelectedTeammateId"],
});
