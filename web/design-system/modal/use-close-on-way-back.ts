import { useEffect, useEffectEvent, useRef } from "react";
import { useLocation, useNavigationType } from "react-router";

/** Closes a dialog that the frame or a layout renders once the browser's Back has left the screen it was opened on. */
export function useCloseOnWayBack(onClose: () => void): void {
  const { pathname } = useLocation();
  const isWayBack = useNavigationType() === "POP";
  const openedAt = useRef(pathname);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isWayBack && pathname !== openedAt.current) close();
  }, [isWayBack, pathname]);
}
