/*
 * Keeps the text being typed apart from the query in the URL, which the list state owns. A change
 * of at least three characters is searched after 800 ms, or at once on Enter; a shorter one brings
 * up a hint after 400 ms instead. A query that changes elsewhere is copied into the field during
 * rendering.
 */
import { useState } from "react";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { countOf } from "@/foundation/format/numbers";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import styles from "./Contacts.module.css";
import { useCustomerList } from "./customer-list-context";

const MIN_LENGTH = 3;
const HINT_DELAY = 400;
const SEARCH_DELAY = 800;

export function ContactsSearch() {
  const { searchQuery = "", setSearchQuery, isFetching } = useCustomerList();
  const [text, setText] = useState(searchQuery);
  const [missing, setMissing] = useState(0);
  // `shown` is the query last seen and `sent` the one last asked for here. After a search for
  // "theo" the new query equals `sent`, so the text stays; a change to "anna" from elsewhere
  // equals neither and replaces it.
  const [known, setKnown] = useState({ shown: searchQuery, sent: searchQuery });
  if (searchQuery !== known.shown) {
    setKnown({ shown: searchQuery, sent: searchQuery });
    // The echo of our own search must not overwrite what has been typed since.
    if (searchQuery !== known.sent) setText(searchQuery);
  }

  function search(words: string) {
    // Has to accompany each write of the query, or the field would take its own search for an
    // outside change.
    setKnown((current) => ({ ...current, sent: words }));
    setSearchQuery(words);
  }
  // Words that no longer match the field are dropped, for instance when an outside query has
  // replaced the text while the timer ran.
  const searchSoon = useDebouncedCallback((words: string) => words === text.trim() && search(words), SEARCH_DELAY);
  const hintSoon = useDebouncedCallback(setMissing, HINT_DELAY);

  function change(next: string) {
    const words = next.trim();
    setText(next);
    searchSoon.cancel();
    hintSoon.cancel();
    // Counts trimmed characters: "th" asks for 1 more. The query in force is left alone until
    // there is enough to search for.
    if (words && words.length < MIN_LENGTH) return hintSoon(MIN_LENGTH - words.length);
    setMissing(0);
    // Clearing the field skips the delay, so the unfiltered list returns immediately.
    if (words) searchSoon(words);
    else search("");
  }

  return (
    <Tooltip
      kind="invert"
      placement="bottom-start"
      portal
      triggerOnHover={false}
      isVisible={missing > 0}
      onClose={() => setMissing(0)}
      triggerClassName={styles.search}
      triggerRenderer={
        <SearchInput
          size="sm"
          ariaLabel="Search contacts"
          placeholder="Enter name, email, or phone"
          showClearIcon
          loading={Boolean(searchQuery) && isFetching}
          value={text}
          onChange={change}
          onKeyDown={(event) => event.key === KeyboardKeys.Enter && !isComposing(event) && searchSoon.flush()}
        />
      }
    >
      {missing > 0 && `Type ${countOf(missing, "more character")} to search`}
    </Tooltip>
  );
}
