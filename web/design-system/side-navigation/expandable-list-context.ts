import { createContext, useContext } from "react";

interface ExpandableList {
  isListExpanded?: boolean;
  setIsListExpanded?: (isExpanded: boolean) => void;
}

/** Lets the owner of a list keep whether all of it shows. */
export const ExpandableListContext = createContext<ExpandableList>({});

export function useExpandableList(): ExpandableList {
  return useContext(ExpandableListContext);
}
