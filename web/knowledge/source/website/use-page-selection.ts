import { useMemo, useState } from "react";
import type { SourceCategory } from "@/services/knowledge/knowledge.types";

const getIds = (categories: readonly SourceCategory[]) =>
  categories.flatMap(({ documents }) => documents.map(({ document_id }) => document_id));

/** The selected pages of a website. Pages that a search hides stay selected; pages that are gone don't. */
export function usePageSelection(categories: readonly SourceCategory[]) {
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set());
  const selectedIds = useMemo(() => new Set(getIds(categories).filter((id) => chosen.has(id))), [categories, chosen]);
  return {
    selectedIds,
    select(ids: readonly string[], isSelected: boolean) {
      const next = new Set(selectedIds);
      for (const id of ids) isSelected ? next.add(id) : next.delete(id);
      setChosen(next);
    },
    clear: () => setChosen(new Set()),
  };
}

/** The state and change handler of a checkbox for all pages of some categories. */
export function getGroupCheckbox(
  categories: readonly SourceCategory[],
  { selectedIds, select }: ReturnType<typeof usePageSelection>,
) {
  const ids = getIds(categories);
  const count = ids.filter((id) => selectedIds.has(id)).length;
  const checked = count > 0 && count === ids.length;
  return {
    checked,
    indeterminate: count > 0 && !checked,
    onChange: ({ target }: { target: { checked: boolean } }) => select(ids, target.checked),
  };
}
