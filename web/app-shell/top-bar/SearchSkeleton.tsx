import { useLayoutEffect, useRef } from "react";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { useCommandPaletteStore } from "../command-palette/command-palette-store";
import { usePaletteShortcut } from "../command-palette/use-palette-shortcut";
import styles from "./SearchSkeleton.module.css";

/** Takes what is typed before the palette is there, which goes on with it. */
function EarlySearchField() {
  const { searchValue, setSearchValue, setIsEnterPending, setVisible } = useCommandPaletteStore();
  const input = useRef<HTMLInputElement>(null);
  useLayoutEffect(() => {
    const focusedBefore = document.activeElement;
    input.current?.focus();
    return () => {
      if (focusedBefore instanceof HTMLElement) focusedBefore.focus();
    };
  }, []);
  return (
    <input
      ref={input}
      className={styles.field}
      value={searchValue}
      aria-label="Search commands"
      placeholder="Search Ruxo or go to..."
      onChange={({ target }) => setSearchValue(target.value)}
      onKeyDown={({ key }) => {
        if (key === "Escape") setVisible(false);
        setIsEnterPending(key === "Enter");
      }}
      onBlur={() => setVisible(false)}
    />
  );
}

/** In the middle of the top bar, for as long as the search isn't there. */
export function SearchSkeleton() {
  const isOpen = useCommandPaletteStore(({ visible }) => visible);
  usePaletteShortcut();
  return isOpen ? <EarlySearchField /> : <SkeletonText animated height={30} className={styles.search} />;
}
