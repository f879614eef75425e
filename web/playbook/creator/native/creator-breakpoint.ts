import { createContext, useContext } from "react";

/** Whether the creator's own frame is narrow. */
export const CreatorBreakpointContext = createContext({ isMobile: false });

export const useCreatorBreakpoint = () => useContext(CreatorBreakpointContext);
