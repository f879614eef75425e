import { createContext } from "react";

/** True where a source opens over another screen, such as the playground, rather than on a route of its own. */
export const SourceOverlayContext = createContext(false);
