import { createContext } from "react";

/**
 * True around the trigger of a tooltip. A disabled control there is only `aria-disabled`: it must take the focus that
 * opens the tooltip, which often says why it is disabled.
 */
export const ExplainedContext = createContext(false);
