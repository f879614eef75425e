/*
 * Lays out the table page for both a ticket view and a search. The list is loaded once in the
 * layout and handed to the header, filter bar, table and pagination, so they agree on the same
 * page of results. The view hook decides what surrounds the table: a search adds the folder tabs
 * and shows the filter bar.
 */
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useTicketList } from "../list/paged/use-ticket-list";
import { TicketSiloTabs } from "../search/TicketSiloTabs";
import { AddNewTicketButton } from "../views/AddNewTicketButton";
import { TicketListOptionsMenu } from "../views/TicketListOptionsMenu";
import { TicketPurgeNotice } from "../views/TicketPurgeNotice";
import { useTicketListTitle } from "../views/use-ticket-list-title";
import { TicketViewMode, useTicketView } from "../views/use-ticket-view";
import { TicketFilterBar } from "./TicketFilterBar";
import { TicketPagination } from "./TicketPagination";
import { TicketTable } from "./TicketTable";
import styles from "./TicketTable.module.css";

/**
 * The actions are rendered for members of the ticketing module alone. The purge notice is left out
 * for an empty list, though its wrapper stays in place.
 */
function TicketListHeader({ isEmptyList }: { isEmptyList: boolean }) {
  const title = useTicketListTitle();
  const { viewType } = useTicketView();
  const isMember = usePermission(Permission.TicketingModuleMembership);
  return (
    <>
      <ContentHeader
        className={styles["tickets-list-header"]}
        title={<ContentHeaderTitle as="h1">{title}</ContentHeaderTitle>}
        rightNode={
          isMember && (
            <div className={styles["tickets-list-header__actions"]}>
              <TicketListOptionsMenu />
              <AddNewTicketButton />
            </div>
          )
        }
      />
      <div className={styles.notice}>{!isEmptyList && <TicketPurgeNotice viewType={viewType} />}</div>
    </>
  );
}

/** A view or the results of a search, as a paged table. */
export function TicketTableLayout() {
  // Call this hook here and pass the result down, rather than calling it again in a child. The
  // filter bar is keyed by viewParam, so moving to another view mounts a new bar and drops any
  // local state of the old one.
  const list = useTicketList();
  const { viewMode, viewParam } = useTicketView();
  const isSearch = viewMode === TicketViewMode.Search;
  return (
    <main className={styles.layout}>
      <TicketListHeader isEmptyList={list.isEmptyList} />
      <TicketFilterBar key={viewParam} list={list} visible={isSearch} />
      {isSearch && (
        <div className={styles.tabs}>
          <TicketSiloTabs />
        </div>
      )}
      <TicketTable list={list} />
      <TicketPagination list={list} />
    </main>
  );
}
