import { create } from "zustand";

interface WidgetsStore {
  /** Text that an application's widget has asked to put into the chat's message box. */
  messageBoxMessage: string | null;
  setMessageBoxMessage: (message: string) => void;
  clearMessageBoxMessage: () => void;
}

export const useWidgetsStore = create<WidgetsStore>((set) => ({
  messageBoxMessage: null,
  setMessageBoxMessage: (messageBoxMessage) => set({ messageBoxMessage }),
  clearMessageBoxMessage: () => set({ messageBoxMessage: null }),
}));
