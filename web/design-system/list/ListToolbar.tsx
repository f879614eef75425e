import type { ReactNode } from "react";
import { SearchInput } from "../search-input/SearchInput";
import { Text } from "../text/Text";
import styles from "./ListToolbar.module.css";
import { useDebouncedSearch } from "./use-debounced-search";

interface SearchProps {
  /** The placeholder and accessible name, such as "Search teammates". */
  label: string;
  query: string;
  /** Receives the trimmed text once typing pauses. */
  onSearch: (query: string) => void;
  /** How long typing must have paused, in milliseconds. */
  delay?: number;
}

interface ListToolbarProps {
  search?: SearchProps;
  /** At the end of the row and announced when it changes, such as "12 teammates". */
  summary?: ReactNode;
  /** The `FilterMenu` and the chips of the active filters. */
  children?: ReactNode;
}

export function ListToolbar({ search, summary, children }: ListToolbarProps) {
  return (
    <div className={styles.toolbar}>
      {search && <Search {...search} />}
      {children}
      <Text role="status" size="sm" className={styles.summary}>
        {summary}
      </Text>
    </div>
  );
}

function Search({ label, query, onSearch, delay }: SearchProps) {
  const text = useDebouncedSearch(query, onSearch, delay);
  return (
    <div className={styles.search}>
      <SearchInput {...text} size="sm" ariaLabel={label} placeholder={label} showClearIcon />
    </div>
  );
}
