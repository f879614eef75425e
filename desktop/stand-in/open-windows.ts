interface OpenWindow {
  id: number;
  close: () => void;
}

/** The windows that stand, which the application closes when it quits. */
export const openWindows = new Set<OpenWindow>();
