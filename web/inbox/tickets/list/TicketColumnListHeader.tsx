/*
 * Puts the view's title and its actions on top of the list column, with the purge notice of the
 * view type below. A filter chosen in the menu isn't kept here but passed up through
 * onFilterSelect. Whether there are filters to save decides two things at once: which button
 * stands beside the title, and whether the options menu offers a new ticket.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Badge } from "@/design-system/badge/Badge";
import { Button } from "@/design-system/button/Button";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { Filter } from "@/icons/lib/Filter";
import type { TicketFilterId } from "../filters/ticket-filter-keys";
import { useTicketFilterMenu } from "../filters/use-ticket-filter-menu";
import { AddNewTicketButton } from "../views/AddNewTicketButton";
import { TicketListSaveViewButton, useHasFiltersToSave } from "../views/SaveViewMenu";
import { getTicketViewTitle } from "../views/system-view-list";
import { TicketListOptionsMenu } from "../views/TicketListOptionsMenu";
import { TicketPurgeNotice } from "../views/TicketPurgeNotice";
import { useTicketView } from "../views/use-ticket-view";
import styles from "./TicketColumnList.module.css";

interface FilterSelectProps {
  onFilterSelect: (filter: TicketFilterId) => void;
}

function TicketListFilterActionMenu({ onFilterSelect }: FilterSelectProps) {
  // The count reaches the user twice, as a badge and in the label, because the button has no text
  // of its own. With two filters the label reads "Show filters, 2 applied"; with none there is no
  // badge. The active style also applies while the menu is open without filters.
  const { menuProps, selectedFiltersCount, hasActiveFilters } = useTicketFilterMenu(onFilterSelect);
  return (
    <ActionMenu
      {...menuProps}
      triggerRenderer={
        <Button
          kind="plain"
          size="sm"
          icon={Filter}
          aria-label={hasActiveFilters ? `Show filters, ${selectedFiltersCount} applied` : "Show filters"}
          data-testid="ticket-list-filters-action-menu-trigger-button"
          className={menuProps.visible || hasActiveFilters ? styles["filter-button--active"] : undefined}
        >
          {hasActiveFilters ? <Badge kind="secondary" size="sm" count={selectedFiltersCount} /> : undefined}
        </Button>
      }
    />
  );
}

export function TicketColumnListHeader({ onFilterSelect }: FilterSelectProps) {
  const view = useTicketView();
  // The title leaves room for only one of the two buttons. The other action moves into the menu.
  const hasFiltersToSave = useHasFiltersToSave();
  return (
    <>
      <ContentHeader
        title={<ContentHeaderTitle as="h1">{getTicketViewTitle(view)}</ContentHeaderTitle>}
        rightNode={
          <div className={styles["ticket-list-header__actions"]}>
            {hasFiltersToSave ? <TicketListSaveViewButton withViewLabel={false} /> : <AddNewTicketButton compact />}
            <TicketListFilterActionMenu onFilterSelect={onFilterSelect} />
            <TicketListOptionsMenu withNewTicket={hasFiltersToSave} />
          </div>
        }
      />
      <div className={styles.notice}>
        <TicketPurgeNotice viewType={view.viewType} />
      </div>
    </>
  );
}
