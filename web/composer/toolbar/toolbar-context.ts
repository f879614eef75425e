import { createContext, useContext } from "react";

export const ToolbarContext = createContext({ disabled: false });

/** Whether the whole toolbar is switched off. */
export const useToolbarDisabled = () => useContext(ToolbarContext);
