import { createContext } from "react";

/** True around a trigger whose menu or panel is open: its tooltip would only stand in the way. */
export const HideTooltipsContext = createContext(false);
