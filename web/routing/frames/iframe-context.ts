import { createContext, useContext } from "react";

/** What a hosted application and the page around it say to each other. */
export interface HostedAppMessage {
  type: string;
  payload?: Record<string, unknown>;
}

export interface IframeRouterState {
  /** The application's router has answered. */
  isReady: boolean;
  /** Where the application starts. Another one loads it again. */
  initialPath?: string;
  /** Where the page has sent it last; the frame shows only while there is one. */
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
