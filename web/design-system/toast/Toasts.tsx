import { useEffect, useState } from "react";
import { createPortal } from "react-dom";
import { ToastList } from "./ToastList";
import { type ShownToast, useToastStore } from "./toasts";

const LIFETIME = 5000;
/** A button takes time to find. */
const LIFETIME_WITH_ACTION = 8000;

/** Removes a toast when its time is over; nobody's toast leaves while the pointer rests on the list. */
function ToastExpiry({ toast, isHeld }: { toast: ShownToast; isHeld: boolean }) {
  const removeToast = useToastStore((store) => store.removeToast);
  const { id, persistent, action } = toast;
  useEffect(() => {
    if (persistent || isHeld) return;
    const timer = setTimeout(() => removeToast(id), action ? LIFETIME_WITH_ACTION : LIFETIME);
    return () => clearTimeout(timer);
  }, [id, persistent, action, isHeld, removeToast]);
  return null;
}

/** The one list of the application's toasts, over every screen. */
export function Toasts() {
  const toasts = useToastStore((store) => store.toasts);
  const removeToast = useToastStore((store) => store.removeToast);
  const [isHeld, setIsHeld] = useState(false);
  return (
    <>
      {toasts.map((toast) => (
        <ToastExpiry key={toast.id} toast={toast} isHeld={isHeld} />
      ))}
      {createPortal(
        <ToastList
          toasts={toasts.map((toast) => ({ ...toast, onClose: () => removeToast(toast.id) }))}
          animationType="slide"
          position="fixed"
          onMouseEnter={() => setIsHeld(true)}
          onMouseLeave={() => setIsHeld(false)}
        />,
        document.body,
      )}
    </>
  );
}
