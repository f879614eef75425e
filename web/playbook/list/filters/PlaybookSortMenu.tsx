/*
 * Offers the sort options and writes the chosen one to the URL. An order that is valid but has no
 * option, such as name descending, leaves the button at "Sort" with nothing selected.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { ListItem } from "@/design-system/list-item/ListItem";
import { ArrowsSort } from "@/icons/lib/ArrowsSort";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { usePlaybookList } from "../use-playbook-list";
import styles from "./PlaybookFiltersBar.module.css";
import { findSortOption, SORT_OPTIONS } from "./playbook-sort";

/** Choosing the current order again returns to the default one. */
export function PlaybookSortMenu() {
  const current = findSortOption(usePlaybookList().sort);
  const write = useSearchParamsWriter();
  return (
    <ActionMenu
      aria-label="Sort by"
      portal
      placement="bottom-end"
      selectedOptions={current ? [current.kind] : []}
      options={SORT_OPTIONS.map(({ kind, label, order, order_by }) => ({
        key: kind,
        element: <ListItem>{label}</ListItem>,
        // The page is reset with each choice, since its number refers to the former order. Null
        // for both order parameters stands for the default.
        onClick: () =>
          write({ page: null, ...(kind === current?.kind ? { order: null, order_by: null } : { order, order_by }) }),
      }))}
      triggerRenderer={
        <Button size="sm" icon={ArrowsSort} className={current && styles["sort--active"]}>
          {current ? `Sort by: ${current.label}` : "Sort"}
        </Button>
      }
    />
  );
}
