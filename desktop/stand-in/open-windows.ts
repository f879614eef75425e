interface OpenWindow {
  id: number;
  close: () => void;
}

/** The open windows, which the application closes when it quits. */
export const openWindows = new Set<OpenWindow>();
