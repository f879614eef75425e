import { create } from "zustand";

/** Add a website or a file; delete a learned source, or an article or question. */
export type KnowledgeModalType = "add-website" | "add-file" | "delete" | "delete-source-v2";

interface KnowledgeModal {
  type: KnowledgeModalType;
  /** Empty when the dialog is about no source. */
  sourceId: string;
  /** Where a deletion leads; empty to stay. */
  navigateTo: string;
}

interface KnowledgeHubStore {
  currentModal: KnowledgeModal | null;
  openModal: (options: { modal: KnowledgeModalType; sourceId?: string; navigateTo?: string }) => void;
  closeModal: () => void;
}

/** The open dialog of a knowledge page. */
export const useKnowledgeHubStore = create<KnowledgeHubStore>((set) => ({
  currentModal: null,
  openModal: ({ modal, sourceId = "", navigateTo = "" }) =>
    set({ currentModal: { type: modal, sourceId, navigateTo } }),
  closeModal: () => set({ currentModal: null }),
}));
