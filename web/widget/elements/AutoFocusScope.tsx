import { createContext, type ReactNode, use, useEffect, useState } from "react";
import { useIsPreview } from "../store/store-context";

const AutoFocusContext = createContext(false);

/** Lets what mounts with the scope take the focus, but nothing that comes later, and nothing in a preview. */
export function AutoFocusScope({ children }: { children: ReactNode }) {
  const isPreview = useIsPreview();
  const [isAllowed, setIsAllowed] = useState(!isPreview);
  useEffect(() => setIsAllowed(false), []);
  return <AutoFocusContext value={isAllowed}>{children}</AutoFocusContext>;
}

/** Whether the caller may take the focus on mount. */
export const useAutoFocus = (): boolean => use(AutoFocusContext);
