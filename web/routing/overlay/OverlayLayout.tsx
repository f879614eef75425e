import { useEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { Outlet, useLocation, useNavigate, useOutletContext } from "react-router";
import { classNames } from "@/design-system/class-names";
import { FloatingRefProvider } from "@/design-system/floating/FloatingRef";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import styles from "./OverlayLayout.module.css";

interface OverlayActions {
  /** Leaves for the `returnTo` of the location's state, or else for the list. */
  onClose: () => void;
  /** Leaves for the list, once the overlay's task is done. */
  onFinish: () => void;
}

export const useOverlayActions = () => useOutletContext<OverlayActions>();

const getHistoryIndex = (): unknown => history.state?.idx;

/** A route layout that shows its child route, usually an `OverlayView`, over the whole window. */
export function OverlayLayout({ listPath }: { listPath: string }) {
  const navigate = useNavigate();
  const returnTo: unknown = useLocation().state?.returnTo;
  const closePath = typeof returnTo === "string" ? returnTo : undefined;
  const { containerRef } = useFocusTrap<HTMLElement>();
  const floatingRef = useRef<HTMLDivElement>(null);
  const mounted = useRef<{ index: unknown }>(null);
  useEffect(() => {
    mounted.current = { index: getHistoryIndex() };
    return () => {
      mounted.current = null;
    };
  }, []);

  // A request can finish after the user has moved on, and must not replace the history entry they are on by then.
  function leave(path: string) {
    const index = getHistoryIndex();
    if (!mounted.current || (Number.isInteger(index) && index !== mounted.current.index)) return;
    void navigate(path, { replace: true });
  }

  const actions: OverlayActions = { onClose: () => leave(closePath ?? listPath), onFinish: () => leave(listPath) };
  return createPortal(
    <section
      ref={containerRef}
      className={classNames(styles["overlay-layout"], closePath !== undefined && styles["overlay-layout--instant"])}
    >
      <FloatingRefProvider floatingRef={floatingRef}>
        <Outlet context={actions} />
        <div ref={floatingRef} />
      </FloatingRefProvider>
    </section>,
    document.body,
  );
}
