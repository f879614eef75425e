import type { MouseEvent } from "react";
import { createPath, useHref, useNavigate } from "react-router";

const isPlainClick = (event: MouseEvent) =>
  !event.defaultPrevented && event.button === 0 && !(event.metaKey || event.ctrlKey || event.shiftKey || event.altKey);

/** Returns a function that makes an anchor an in-app link. Modified clicks are left to the browser. */
export function useTabLinkProps() {
  const base = useHref("/").replace(/\/$/, "");
  const navigate = useNavigate();
  return (to: string | { pathname: string; search: string }) => ({
    href: base + (typeof to === "string" ? to : createPath(to)),
    onClick(event?: MouseEvent): void {
      if (event && !isPlainClick(event)) return;
      event?.preventDefault();
      void navigate(to);
    },
  });
}
