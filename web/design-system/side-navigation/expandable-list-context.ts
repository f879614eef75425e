import { createContext, useContext } from "react";

interface ExpandableList {
  isListExpanded?: boolean;
  setIsListExpanded?: (isExpanded: boolean) => void;
}

/** Lets a parent control whether the list is expanded. */
export const ExpandableListContext = createContext<ExpandableList>({});

export function useExpandableList(): ExpandableList {
  return useContext(ExpandableListContext);
}
