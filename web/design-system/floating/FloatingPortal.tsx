import { FloatingPortal as Portal } from "@floating-ui/react";
import type { ReactNode } from "react";
import { useFloatingRef } from "./FloatingRef";

export interface FloatingPortalProps {
  id?: string;
  /** Defaults to the nearest surrounding overlay, else the document body. */
  root?: HTMLElement | null;
  preserveTabOrder?: boolean;
  children?: ReactNode;
}

export function FloatingPortal({ root, ...others }: FloatingPortalProps) {
  const surrounding = useFloatingRef();
  // Floating UI treats null as a root that isn't mounted yet.
  return <Portal {...others} root={root ?? surrounding ?? undefined} />;
}
