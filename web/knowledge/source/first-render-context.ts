import { createContext, type RefObject } from "react";

/** Set once the skeleton of a source has been shown, so that the source doesn't slide in after it. */
export const FirstRenderContext = createContext<RefObject<boolean> | null>(null);
