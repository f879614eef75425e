import { useRef, useState } from "react";
import { useFocusWithin } from "@/design-system/interaction/use-focus-within";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";

/** So that cards stay still while the pointer only passes over them. */
const HOVER_DELAY = 150;

/** A card is active while its menu is open, the pointer rests on it, or it holds the keyboard's focus. */
export function useCardActivity() {
  const ref = useRef<HTMLDivElement>(null);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const [isHovered, setIsHovered] = useState(false);
  // A mouse press doesn't end the keyboard's focus, or the pressed control would vanish before the click.
  const { isFocusWithin, focusHandlers } = useFocusWithin((target) => ref.current?.contains(target));
  const hover = useDebouncedCallback(() => setIsHovered(true), HOVER_DELAY);

  function onMenuToggle(isOpen: boolean) {
    setIsMenuOpen(isOpen);
    // A menu that closes under the pointer causes no leave event.
    if (!isOpen) setIsHovered(ref.current?.matches(":hover") ?? false);
  }

  const cardProps = {
    ref,
    onMouseEnter: () => hover(),
    onMouseLeave() {
      hover.cancel();
      setIsHovered(false);
    },
    ...focusHandlers,
  };

  return { isActive: isMenuOpen || isHovered || isFocusWithin, isMenuOpen, onMenuToggle, cardProps };
}
