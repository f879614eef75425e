import type { MouseEvent } from "react";
import { createPath } from "react-router";
import { useRouter } from "./use-router";

const isPlainClick = (event: MouseEvent) =>
  !event.defaultPrevented && event.button === 0 && !(event.metaKey || event.ctrlKey || event.shiftKey || event.altKey);

/**
 * Returns a function that makes an anchor a link to an absolute path. Modified clicks are left to the browser. Unlike
 * React Router's `Link`, it doesn't render its caller at every navigation.
 */
export function useLinkProps() {
  const router = useRouter();
  const base = router.basename?.replace(/\/$/, "") ?? "";
  return (to: string | { pathname: string; search: string }) => {
    const href = base + (typeof to === "string" ? to : createPath(to));
    return {
      href,
      onClick(event?: MouseEvent): void {
        if (event && !isPlainClick(event)) return;
        event?.preventDefault();
        // The page that is open already gets no second entry in the history.
        void router.navigate(to, { replace: createPath(router.state.location) === href });
      },
    };
  };
}
