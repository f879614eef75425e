/*
 * Switches the list between its two orders; the label and arrow name the current order, not the
 * one a click brings. With "asc" it reads "Oldest" and a click sets "desc".
 */
import { Button } from "@/design-system/button/Button";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { useTicketSorting } from "./use-ticket-sorting";

export function TicketColumnSortToggle({ disabled }: { disabled: boolean }) {
  const { sorting, setOrder } = useTicketSorting();
  const isAscending = sorting.order === "asc";
  return (
    <Button
      kind="plain"
      size="xs"
      icon={isAscending ? ArrowUpward : ArrowDownward}
      iconPosition="right"
      disabled={disabled}
      data-testid="ticket-column-sort-button"
      onClick={() => setOrder(isAscending ? "desc" : "asc")}
    >
      {isAscending ? "Oldest" : "Newest"}
    </Button>
  );
}
