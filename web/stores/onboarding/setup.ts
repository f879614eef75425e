import { create } from "zustand";

/** What a set-up step shows beside its form. Each `type` brings its own fields. */
export interface ActivePreview {
  type: string;
}

interface SetupStore {
  isSetupSkipped: boolean;
  activePreview: ActivePreview | null;
  skipSetup: () => void;
  setActivePreview: (preview: ActivePreview | null) => void;
}

export const useSetupStore = create<SetupStore>((set) => ({
  isSetupSkipped: false,
  activePreview: null,
  skipSetup: () => set({ isSetupSkipped: true }),
  setActivePreview: (activePreview) => set({ activePreview }),
}));
