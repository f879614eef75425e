import { FloatingPortal as Portal } from "@floating-ui/react";
import type { ReactNode } from "react";
import { useFloatingRef } from "./FloatingRef";

export interface FloatingPortalProps {
  id?: string;
  /** The nearest overlay around, else the page's body, when absent. */
  root?: HTMLElement | null;
  preserveTabOrder?: boolean;
  children?: ReactNode;
}

export function FloatingPortal({ root, ...others }: FloatingPortalProps) {
  const surrounding = useFloatingRef();
  // To the library null says that the root is still to come.
  return <Portal {...others} root={root ?? surrounding ?? undefined} />;
}
