import { useEffect, useEffectEvent } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";

interface EscapeToCloseOptions {
  isEnabled: boolean;
  onClose: () => void;
  /** Whether something inside the overlay closes first, such as a panel that isn't focused. */
  isBlocked?: () => boolean;
}

/** Layers that Escape closes before the overlay. */
const INNER_LAYERS =
  "[role=dialog], [role=menu], [aria-haspopup=menu][aria-expanded=true], [role=combobox][aria-expanded=true]";

/** Escape closes an overlay, unless something inside it was open when the key went down. */
export function useEscapeToClose({ isEnabled, onClose, isBlocked = () => false }: EscapeToCloseOptions): void {
  const isAllowed = useEffectEvent(() => !isBlocked());
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (!isEnabled) return;
    let isOutside = false;
    let isMeant = false;
    // Check in the capture phase, before any handler closes the inner layer.
    const look = (event: KeyboardEvent) => {
      if (event.key !== "Escape" || event.repeat) return;
      isMeant = false;
      isOutside = !isComposing(event) && !document.activeElement?.closest(INNER_LAYERS) && isAllowed();
    };
    // An editor that handles Escape itself stops it from bubbling this far.
    const arrive = (event: KeyboardEvent) => {
      if (event.key === "Escape" && !event.repeat) isMeant = isOutside && !event.defaultPrevented;
    };
    const release = (event: KeyboardEvent) => {
      if (event.key !== "Escape" || !isMeant) return;
      isMeant = false;
      close();
    };
    document.addEventListener("keydown", look, true);
    document.addEventListener("keydown", arrive);
    document.addEventListener("keyup", release, true);
    return () => {
      document.removeEventListener("keydown", look, true);
      document.removeEventListener("keydown", arrive);
      document.removeEventListener("keyup", release, true);
    };
  }, [isEnabled]);
}
