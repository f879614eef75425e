import { create } from "zustand";

export interface WidgetState {
  visibility: "hidden" | "minimized" | "maximized";
  availability?: string;
  [name: string]: unknown;
}

const useWidgetStore = create<{ state: WidgetState | null }>(() => ({ state: null }));

const merge = (change: Partial<WidgetState>) =>
  useWidgetStore.setState(({ state }) => ({ state: state && { ...state, ...change } }));

/** Handlers that keep the state in sync with the widget's events. */
export const widgetStateHandlers = {
  ready: ({ state }: { state: WidgetState }) => useWidgetStore.setState({ state }),
  visibility_changed: ({ visibility }: Pick<WidgetState, "visibility">) => merge({ visibility }),
  availability_changed: ({ availability }: Pick<WidgetState, "availability">) => merge({ availability }),
};

export const forgetWidgetState = () => useWidgetStore.setState({ state: null });

/** What the support chat shows at the moment; null until it is ready. */
export const useWidgetState = () => useWidgetStore((store) => store.state);

/** @public */
export const useWidgetIsReady = () => useWidgetStore((store) => store.state !== null);
