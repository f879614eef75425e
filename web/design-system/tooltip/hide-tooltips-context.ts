import { createContext } from "react";

/** True around a trigger whose menu or panel is open, where a tooltip would be in the way. */
export const HideTooltipsContext = createContext(false);
