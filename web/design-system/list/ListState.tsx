import type { ReactNode } from "react";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Search } from "@/icons/lib/Search";
import { Button } from "../button/Button";
import { EmptyState } from "../empty-state/EmptyState";
import { Icon } from "../icon/Icon";
import { TableSkeleton } from "./TableSkeleton";

interface ListStateProps {
  /** The result of `useQuery`. Leave it out for data that suspends. */
  query?: { data: unknown; isError: boolean; error?: unknown; isFetching: boolean; refetch: () => unknown };
  /** The number of rows after search and filters. */
  count: number;
  isFiltered?: boolean;
  onClearFilters?: () => void;
  skeleton?: ReactNode;
  /** The `EmptyState` of a list that has no records at all. */
  empty: ReactNode;
  errorTitle?: string;
  noMatchTitle?: string;
  noMatchDescription?: ReactNode;
  children: ReactNode;
}

/** Shows a list, or why there is none: loading, failed, empty or no match. Rows stay when a refetch fails. */
export function ListState({
  query,
  count,
  isFiltered = false,
  onClearFilters,
  skeleton = <TableSkeleton />,
  empty,
  errorTitle = "We couldn't load this list",
  noMatchTitle = "We couldn't find matching results",
  noMatchDescription = "Try a different search or different filters.",
  children,
}: ListStateProps) {
  if (query && query.data === undefined) {
    if (!query.isError || query.isFetching) return skeleton;
    return (
      <div role="alert" style={{ marginBlock: "auto" }}>
        <EmptyState
          icon={<Icon source={AlertCircle} />}
          title={errorTitle}
          description={getLoadingAdvice(query.error)}
          actions={<Button onClick={() => query.refetch()}>Try again</Button>}
        />
      </div>
    );
  }
  if (count > 0) return children;
  if (!isFiltered) return empty;
  return (
    <EmptyState
      centered
      icon={<Icon source={Search} />}
      title={noMatchTitle}
      description={noMatchDescription}
      actions={onClearFilters && <Button onClick={() => onClearFilters()}>Clear filters</Button>}
    />
  );
}
