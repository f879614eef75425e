import { Children, createContext, isValidElement, type ReactNode, useEffect, useRef } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useLatest } from "@/foundation/react/use-latest";
import { useCommandPaletteStore } from "@/stores/command-palette";
import styles from "../CommandPalette.module.css";

/** A row's place in its list, headers and separators included. */
export const RowIndexContext = createContext(0);

const SELECTABLE = '[role="menuitem"]:not([aria-disabled="true"])';

interface CommandPaletteListProps {
  /** Rows, headers and separators, each with a key. */
  children: ReactNode;
  onUserKeyboardNavigation?: () => void;
}

/** The rows of the palette. Arrow keys move the selection and Enter opens it, wherever the focus is. */
export function CommandPaletteList({ children, onUserKeyboardNavigation }: CommandPaletteListProps) {
  const list = useRef<HTMLDivElement>(null);
  const rows = Children.toArray(children).filter(isValidElement);
  const contents = rows.map(({ key }) => key).join();
  const onNavigate = useLatest(onUserKeyboardNavigation);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows begin with a new selection.
  useEffect(() => {
    const getRows = () => [...(list.current?.querySelectorAll<HTMLElement>(SELECTABLE) ?? [])];
    const getIndex = (row: HTMLElement) => Number(row.dataset.index);
    const { setSelectedItemIndex } = useCommandPaletteStore.getState();

    function select(row: HTMLElement | undefined): void {
      if (!row) return;
      setSelectedItemIndex(getIndex(row));
      row.scrollIntoView({ block: "nearest" });
    }

    function handleKey(event: KeyboardEvent): void {
      const all = getRows();
      const { selectedItemIndex } = useCommandPaletteStore.getState();
      const current = all.findIndex((row) => getIndex(row) === selectedItemIndex);
      if (event.key === "ArrowDown" || event.key === "ArrowUp") {
        event.preventDefault();
        const step = event.key === "ArrowDown" ? 1 : -1;
        select(all[(current + step + all.length) % all.length]);
        onNavigate.current?.();
      } else if (event.key === "Enter" && !isComposing(event)) {
        // Another button or link under the focus has its own meaning for the key.
        const isOnControl = event.target instanceof Element && event.target.closest("button, a") !== null;
        if (isOnControl) return;
        // The row may return the focus to a button, which would then take the key as a press.
        event.preventDefault();
        all[current]?.click();
      }
    }

    select(getRows()[0]);
    document.addEventListener("keydown", handleKey);
    return () => document.removeEventListener("keydown", handleKey);
  }, [contents, onNavigate]);

  return (
    <div ref={list} role="menu" aria-label="Command options" className={styles.palette__list}>
      {rows.map((row, index) => (
        <RowIndexContext key={row.key} value={index}>
          {row}
        </RowIndexContext>
      ))}
    </div>
  );
}
