import { createContext, useContext } from "react";

export interface TicketFeedOptions {
  /** Shows the previous and next ticket buttons, and turns their shortcuts on. */
  ticketNavigationEnabled: boolean;
  /** The first scroll to the thread's end is instant instead of smooth. */
  instantScrollOnMount?: boolean;
}

export const TicketFeedOptionsContext = createContext<TicketFeedOptions>({ ticketNavigationEnabled: false });

export const useTicketFeedOptions = (): TicketFeedOptions => useContext(TicketFeedOptionsContext);
