/*
 * Keeps a single slot for the open dialog in a zustand store, so opening one dialog replaces the
 * other and closing empties the slot.
 */
import { create } from "zustand";

export const PersonalAccessTokensModalsType = { Delete: "delete", Debugger: "debugger" } as const;

/**
 * Checking `type` narrows `data`: a token ID comes with the deletion and nothing with the
 * debugger.
 */
type TokensModal =
  | { type: typeof PersonalAccessTokensModalsType.Delete; data: { tokenId: string } }
  | { type: typeof PersonalAccessTokensModalsType.Debugger; data?: undefined };

interface PersonalAccessTokensModalsState {
  activeModal: TokensModal | null;
  openModal: (modal: TokensModal) => void;
  closeModal: () => void;
}

/** The one open dialog of the token list. */
export const usePersonalAccessTokensModalsStore = create<PersonalAccessTokensModalsState>()((set) => ({
  activeModal: null,
  openModal: (activeModal) => set({ activeModal }),
  closeModal: () => set({ activeModal: null }),
}));
