import { createContext } from "react";

/** The rows that can be dragged from here. */
export const DraggableRowsContext = createContext<ReadonlySet<string>>(new Set());
