import { createContext, use } from "react";

interface SetupLayout {
  /** The bar for the buttons of the active step, in a narrow window. */
  actionsBar: HTMLElement | null;
}

export const SetupLayoutContext = createContext<SetupLayout | null>(null);

/** Null outside the wizard. */
export const useSetupLayout = (): SetupLayout | null => use(SetupLayoutContext);
