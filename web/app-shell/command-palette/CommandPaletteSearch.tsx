import { useEffect, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Close } from "@/icons/lib/Close";
import { Search } from "@/icons/lib/Search";
import styles from "./CommandPalette.module.css";
import { useCommandPaletteStore } from "./command-palette-store";

const SEARCH_DELAY = 350;

export function CommandPaletteSearch() {
  const { searchValue, isLoading, placeholder, setSearchValue, setVisible } = useCommandPaletteStore();
  const [text, setText] = useState(searchValue);
  const input = useRef<HTMLInputElement>(null);
  const search = useDebouncedCallback(setSearchValue, SEARCH_DELAY);
  useMountEffect(() => input.current?.focus());
  // Clearing the search and choosing a recent one take the place of what was typed just before.
  useEffect(
    () =>
      useCommandPaletteStore.subscribe((state, previous) => {
        if (state.searchValue === previous.searchValue) return;
        search.cancel();
        setText(state.searchValue);
      }),
    [search],
  );

  return (
    <div className={styles.palette__search}>
      <Icon source={Search} />
      <input
        ref={input}
        className={styles.palette__input}
        value={text}
        aria-label="Search commands"
        placeholder={placeholder || "Search Ruxo or go to..."}
        onChange={({ target: { value } }) => {
          setText(value);
          search(value);
        }}
        // Escape clears a search, and what was typed last belongs to it.
        onKeyDown={({ key }) => key === "Escape" && search.flush()}
      />
      {isLoading && <Loader size="sm" label="Searching..." />}
      <Button
        kind="plain"
        size="sm"
        icon={Close}
        aria-label="Close command palette"
        onClick={() => setVisible(false)}
      />
    </div>
  );
}
