/*
 * Shows the text field of the palette and keeps what is typed in local state, which reaches the
 * store after a pause. Changes of the search made elsewhere come back through a subscription and
 * replace the text. Keys that act on the search or its rows send the waiting text to the store
 * first, and an Enter that is ahead of the rows is kept there as pending.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Close } from "@/icons/lib/Close";
import { Search } from "@/icons/lib/Search";
import styles from "./CommandPalette.module.css";
import { useCommandPaletteStore } from "./command-palette-store";
import { getRowId } from "./rows/CommandPaletteList";

/**
 * Milliseconds without typing before the store gets the text, so "emma" typed quickly makes one
 * search and not four.
 */
const SEARCH_DELAY = 350;

/** They act on the search or its rows, to which what was typed last belongs. */
const COMMAND_KEYS = ["Escape", "Enter", "ArrowUp", "ArrowDown"];

export function CommandPaletteSearch() {
  const { searchValue, selectedItemIndex, isLoading, placeholder, setSearchValue, setVisible } =
    useCommandPaletteStore();
  const [text, setText] = useState(searchValue);
  const input = useRef<HTMLInputElement>(null);
  const search = useDebouncedCallback(setSearchValue, SEARCH_DELAY);
  useMountEffect(() => input.current?.focus());
  // Clearing the search and choosing a recent one take the place of what was typed just before.
  useEffect(
    () =>
      useCommandPaletteStore.subscribe((state, previous) => {
        // Loading and selection change the store too, and must not overwrite letters that are
        // still waiting here.
        if (state.searchValue === previous.searchValue) return;
        // Without this, text typed just before a recent search was chosen would replace that
        // search once the delay had passed.
        search.cancel();
        setText(state.searchValue);
      }),
    [search],
  );

  function handleKeyDown(event: KeyboardEvent): void {
    if (isComposing(event)) return;
    const { answeredValue, setIsEnterPending } = useCommandPaletteStore.getState();
    // Compares the text in the field, not the store's value, which may lag behind. With rows for
    // "log" and "logistics" in the field, Enter is early.
    const isEarlyEnter = event.key === "Enter" && text.trim() !== answeredValue;
    if (COMMAND_KEYS.includes(event.key)) search.flush();
    // Has to follow the flush, because a new search resets the pending Enter. For other keys this
    // sets false, which calls off an earlier Enter.
    setIsEnterPending(isEarlyEnter);
    if (!isEarlyEnter) return;
    // The rows would take the key for the one that is selected now.
    event.preventDefault();
    event.stopPropagation();
  }

  return (
    <div className={styles.palette__search}>
      <Icon source={Search} />
      <input
        ref={input}
        className={styles.palette__input}
        value={text}
        aria-label="Search commands"
        aria-activedescendant={getRowId(selectedItemIndex)}
        placeholder={placeholder || "Search Ruxo or go to..."}
        onChange={({ target: { value } }) => {
          setText(value);
          search(value);
        }}
        onKeyDown={handleKeyDown}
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
