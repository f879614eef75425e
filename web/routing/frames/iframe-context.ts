import { createContext, useContext } from "react";

/** The messages between a hosted application and its parent page. */
export interface HostedAppMessage {
  type: string;
  payload?: Record<string, unknown>;
}

export interface IframeRouterState {
  /** The application's router has reported that it is ready. */
  isReady: boolean;
  /** The application's initial path. Changing it reloads the frame. */
  initialPath?: string;
  /** The last path the page navigated it to; the frame is only visible while this is set. */
  currentPath?: string;
}

export interface IframeContextValue {
  routerState: IframeRouterState;
  /** Shows the application, at a path without a leading slash. */
  navigateTo: (path?: string) => void;
  /** Hides the application and takes it back to its first path. */
  reset: () => void;
  emit: (message: HostedAppMessage) => void;
}

export const IframeContext = createContext<IframeContextValue | null>(null);

export function useIframeContext(): IframeContextValue {
  const context = useContext(IframeContext);
  if (!context) throw new Error("useIframeContext must be used within an IframeProvider");
  return context;
}
