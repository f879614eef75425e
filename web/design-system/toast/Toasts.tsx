import { type RefObject, useEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { ToastList } from "./ToastList";
import { type ShownToast, useToastStore } from "./toasts";
import { useTabToAction } from "./use-tab-to-action";

const LIFETIME = 5000;
/** Toasts with a button stay longer. */
const LIFETIME_WITH_ACTION = 8000;
const SECOND_LOOK = 1000;

/** Removes a toast when its time is up; all timers pause while the list is hovered or has the keyboard's focus. */
function ToastExpiry({ toast, listRef }: { toast: ShownToast; listRef: RefObject<HTMLElement | null> }) {
  const removeToast = useToastStore((store) => store.removeToast);
  const { id, content, persistent, action } = toast;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new message needs as long to be read as the first.
  useEffect(() => {
    if (persistent) return;
    const leave = () => {
      // No leave event fires when the toast under the pointer is removed.
      if (listRef.current?.matches(":hover, :has(:focus-visible)")) timer = setTimeout(leave, SECOND_LOOK);
      else removeToast(id);
    };
    let timer = setTimeout(leave, action ? LIFETIME_WITH_ACTION : LIFETIME);
    return () => clearTimeout(timer);
  }, [id, content, persistent, action, listRef, removeToast]);

  return null;
}

/** The one list of the application's toasts, over every screen. */
export function Toasts() {
  const toasts = useToastStore((store) => store.toasts);
  const removeToast = useToastStore((store) => store.removeToast);
  const listRef = useRef<HTMLDivElement>(null);
  useTabToAction(toasts, listRef);

  return (
    <>
      {toasts.map((toast) => (
        <ToastExpiry key={toast.id} toast={toast} listRef={listRef} />
      ))}
      {createPortal(
        <ToastList
          ref={listRef}
          toasts={toasts.map((toast) => ({ ...toast, onClose: () => removeToast(toast.id) }))}
          animationType="slide"
          position="fixed"
        />,
        document.body,
      )}
    </>
  );
}
