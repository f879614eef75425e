import { createContext, type ReactNode, use, useMemo, useState } from "react";

interface ModalState<Selection> {
  /** What the modal is open for; undefined while it is closed. */
  selection: Selection | undefined;
  open: (selection: Selection) => void;
  close: () => void;
}

/** The state of a modal that is opened for one campaign, and that may outlive the campaign's card. */
export function createModalContext<Selection>(missingProviderMessage: string) {
  const Context = createContext<ModalState<Selection> | null>(null);

  // biome-ignore lint/correctness/noComponentHookFactories: the factory runs once per module.
  function Provider({ children }: { children: ReactNode }) {
    const [selection, open] = useState<Selection>();
    const state = useMemo(() => ({ selection, open, close: () => open(undefined) }), [selection]);
    return <Context value={state}>{children}</Context>;
  }

  // biome-ignore lint/correctness/noComponentHookFactories: the factory runs once per module.
  function useModal(): ModalState<Selection> {
    const state = use(Context);
    if (!state) throw new Error(missingProviderMessage);
    return state;
  }

  return [Provider, useModal] as const;
}
