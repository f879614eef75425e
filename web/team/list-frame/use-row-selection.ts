import { useEffect, useEffectEvent, useMemo } from "react";
import { useLocation, useNavigate, useNavigation } from "react-router";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { NARROW_LIST_DETAILS } from "@/design-system/list/ListDetailsLayout";
import type { RowId } from "@/design-system/table/table.types";
import { useMediaQuery } from "@/foundation/react/use-media-query";

interface RowSelectionOptions {
  rowIds: readonly string[];
  /** The route's parameter. */
  selectedId: string | undefined;
  rememberedId: string | null;
  remember: (id: string) => void;
  getRowPath: (id: string) => string;
  /** More rows are on their way, and the remembered one may be among them. */
  isLoadingRows?: boolean;
}

/** The selected row of a list in a `TeamListLayout`. Without one in the URL, it selects the remembered or first row. */
export function useRowSelection({
  rowIds,
  selectedId,
  rememberedId,
  remember,
  getRowPath,
  isLoadingRows = false,
}: RowSelectionOptions) {
  const { isExpanded, setIsExpanded } = useDetailsColumn();
  const { search, hash } = useLocation();
  const navigate = useNavigate();
  const isNavigating = useNavigation().state !== "idle";
  // In a narrow window a selection covers the list, so only the user makes one.
  const isNarrow = useMediaQuery(NARROW_LIST_DETAILS);

  const listedId = selectedId !== undefined && rowIds.includes(selectedId) ? selectedId : undefined;
  const rememberListed = useEffectEvent(remember);
  useEffect(() => {
    if (listedId !== undefined) rememberListed(listedId);
  }, [listedId]);

  const firstId = isLoadingRows ? undefined : rowIds[0];
  const candidate = rememberedId !== null && rowIds.includes(rememberedId) ? rememberedId : firstId;
  const needsSelection = selectedId === undefined && !isNarrow && !isNavigating;
  const pathname = needsSelection && candidate !== undefined ? getRowPath(candidate) : undefined;
  useEffect(() => {
    if (pathname) void navigate({ pathname, search, hash }, { replace: true });
  }, [pathname, search, hash, navigate]);

  const highlightedRows = useMemo(
    () => new Set<RowId>(selectedId !== undefined && isExpanded ? [selectedId] : []),
    [selectedId, isExpanded],
  );

  function handleRowClick({ rowId }: { rowId: RowId }): void {
    if (!isExpanded) setIsExpanded(true);
    if (String(rowId) !== selectedId) void navigate({ pathname: getRowPath(String(rowId)), search });
  }

  return { highlightedRows, handleRowClick };
}
