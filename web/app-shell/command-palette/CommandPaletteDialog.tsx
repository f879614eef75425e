import { type CSSProperties, type ReactNode, useEffect, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { useCommandPaletteStore } from "@/stores/command-palette";
import styles from "./CommandPalette.module.css";

interface CommandPaletteDialogProps {
  setFloating: (element: HTMLElement | null) => void;
  floatingStyles: CSSProperties;
  children: ReactNode;
}

export function CommandPaletteDialog({ setFloating, floatingStyles, children }: CommandPaletteDialogProps) {
  const dialog = useRef<HTMLDivElement>(null);
  const { noDragClassName } = useDraggableHeader();
  const { setVisible, clearSearchValue } = useCommandPaletteStore.getState();
  useClickOutside([dialog], () => setVisible(false));

  // The focus returns to where the agent was working.
  useEffect(() => {
    const previous = document.activeElement;
    return () => {
      if (previous instanceof HTMLElement && previous.isConnected) previous.focus();
    };
  }, []);

  useEffect(() => {
    function handleKey(event: KeyboardEvent): void {
      if (event.key !== "Escape" || isComposing(event)) return;
      if (useCommandPaletteStore.getState().searchValue) clearSearchValue();
      else setVisible(false);
    }
    document.addEventListener("keydown", handleKey);
    return () => document.removeEventListener("keydown", handleKey);
  }, [clearSearchValue, setVisible]);

  return (
    <FloatingPortal>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: it only keeps clicks from what lies around the portal. */}
      <div
        ref={(element) => {
          dialog.current = element;
          setFloating(element);
        }}
        role="dialog"
        aria-modal
        aria-label="Command Palette"
        className={classNames(styles.palette, noDragClassName)}
        style={floatingStyles}
        onClick={(event) => event.stopPropagation()}
      >
        {children}
      </div>
    </FloatingPortal>
  );
}
