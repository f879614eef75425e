import { type CSSProperties, type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { isComposing } from "@/foundation/keyboard/is-composing";
import styles from "./CommandPalette.module.css";
import { useCommandPaletteStore } from "./command-palette-store";

interface CommandPaletteDialogProps {
  setFloating: (element: HTMLElement | null) => void;
  floatingStyles: CSSProperties;
  children: ReactNode;
}

interface DialogBoxProps extends CommandPaletteDialogProps {
  /** Where the agent was working, and returns to. */
  opener: RefObject<HTMLElement | null>;
}

/** A component of its own, because the portal mounts its content later than itself. */
function DialogBox({ opener, setFloating, floatingStyles, children }: DialogBoxProps) {
  const { containerRef } = useFocusTrap({ returnFocusTo: opener });
  const { noDragClassName } = useDraggableHeader();
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: it only keeps clicks from what lies around the portal.
    <div
      ref={(element) => {
        containerRef.current = element;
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
  );
}

export function CommandPaletteDialog(props: CommandPaletteDialogProps) {
  const opener = useRef<HTMLElement>(null);
  // The field that stood in for the palette has given the focus back by now.
  useLayoutEffect(() => {
    if (document.activeElement instanceof HTMLElement) opener.current = document.activeElement;
  }, []);

  useEffect(() => {
    const { setVisible, clearSearchValue } = useCommandPaletteStore.getState();
    function handleKey(event: KeyboardEvent): void {
      if (event.key !== "Escape" || isComposing(event)) return;
      if (useCommandPaletteStore.getState().searchValue) clearSearchValue();
      else setVisible(false);
    }
    document.addEventListener("keydown", handleKey);
    return () => document.removeEventListener("keydown", handleKey);
  }, []);

  return (
    <FloatingPortal preserveTabOrder={false}>
      <DialogBox {...props} opener={opener} />
    </FloatingPortal>
  );
}
