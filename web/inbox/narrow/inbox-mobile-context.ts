/*
 * Hands the narrow layout's state and panel switches to components below `MobileInboxShell`.
 * Without that provider the defaults apply: a wide window, and switches that do nothing.
 */
import { createContext, useContext } from "react";
import { noop } from "@/foundation/async/noop";

export interface InboxMobileState {
  /** One panel shows at a time. */
  isMobile: boolean;
  goToList: () => void;
  goToDetails: () => void;
  goToFeed: () => void;
}

export const InboxMobileContext = createContext<InboxMobileState>({
  isMobile: false,
  goToList: noop,
  goToDetails: noop,
  goToFeed: noop,
});

export const useInboxMobile = (): InboxMobileState => useContext(InboxMobileContext);
export const useIsInboxMobile = (): boolean => useContext(InboxMobileContext).isMobile;
