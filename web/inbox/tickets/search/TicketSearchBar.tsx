/*
 * Draws the search input for tickets. `useTicketSearch` holds its text, ties it to the URL and
 * sets the focus through the `ref`.
 */
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { useTicketSearch } from "./use-ticket-search";

export function TicketSearchBar({ className }: { className?: string }) {
  const { search, setSearch, inputRef } = useTicketSearch();
  return (
    <SearchInput
      ref={inputRef}
      size="sm"
      showClearIcon
      className={className}
      ariaLabel="Search tickets"
      placeholder="Search tickets"
      value={search}
      onChange={setSearch}
    />
  );
}
