/*
 * Renders the rows for a palette that has no results to show: recent searches and sections, or a
 * notice and the sections after a fruitless search. It doesn't look at results itself but takes a
 * finished search with text as one without any, so it should be rendered only when there are none.
 * `hasFailed` changes just the wording of the notice.
 */
import { useMemo } from "react";
import { Divider } from "@/design-system/divider/Divider";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import styles from "./CommandPalette.module.css";
import { useCommandPaletteStore } from "./command-palette-store";
import { getGoToEntries } from "./navigation/use-commands-source";
import { Header } from "./results/use-result-tabs";
import { CommandPaletteList } from "./rows/CommandPaletteList";
import { NavigationRow } from "./rows/NavigationRow";
import { RecentSearchItem } from "./rows/RecentSearchItem";

/** What the palette offers without results: the recent searches and the sections. */
export function CommandPaletteDefaultView({ hasFailed }: { hasFailed: boolean }) {
  const { searchValue, isLoading, recentSearches, removeRecentSearch } = useCommandPaletteStore();
  // The factory takes no arguments, and its entries are kept for as long as the view is mounted.
  const sections = useMemo(getGoToEntries, []);
  // False while a search is running, so the notice doesn't flash up before the answer. A field
  // with only spaces counts as empty. The same flag leaves the sections unselected, so that Enter
  // after a fruitless search doesn't open the first of them.
  const hasNoResults = !isLoading && searchValue.trim() !== "";
  const shownSearches = hasNoResults ? [] : recentSearches;
  return (
    <>
      <CommandPaletteList search={hasNoResults ? searchValue : ""} startsUnselected={hasNoResults}>
        {hasNoResults && (
          <div key="no-results" role="status" className={styles.palette__notice}>
            {hasFailed ? "Couldn't search everything. Try again." : "No results. Try adjusting your search."}
          </div>
        )}
        {hasNoResults && <Divider key="after-notice" className={styles.palette__divider} />}
        {shownSearches.length > 0 && <Header key="recent" label="Recent searches" />}
        {shownSearches.map(({ phrase }) => (
          <RecentSearchItem key={`recent ${phrase}`} phrase={phrase} onRemove={() => removeRecentSearch(phrase)} />
        ))}
        {shownSearches.length > 0 && <Divider key="after-recent" className={styles.palette__divider} />}
        <Header key="go-to" label="Go to" />
        {sections.map((entry) => (
          <NavigationRow key={entry.id} entry={entry} />
        ))}
      </CommandPaletteList>
      <div className={styles.palette__hints} aria-hidden>
        <KeyboardShortcut shortcut={["↑", "↓"]} kind="subtle" /> to move
        <KeyboardShortcut shortcut={["Enter"]} kind="subtle" /> to open
        <KeyboardShortcut shortcut={["Esc"]} kind="subtle" /> to close
      </div>
    </>
  );
}
