/*
 * Lists the banned customers, with a search by IP address, a switch for the members' right to ban
 * and a dialog for banning an address. One query feeds the page: its bans are filtered here by the
 * search text and the matches go to the table. The permission to ban decides whether the ban
 * buttons appear and whether the switch is locked.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { Block } from "@/icons/lib/Block";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { BanByIpModal } from "./BanByIpModal";
import styles from "./BannedCustomersPage.module.css";
import { BansTable } from "./BansTable";
import { MembersCanBanSwitch } from "./MembersCanBanSwitch";

export function BannedCustomersPage() {
  const canBan = usePermission(Permission.PerformBanCustomer);
  // No push reports an unban, or a ban of an IP address.
  const query = customerBansQuery.useQuery(undefined, { staleTime: 0 });
  const [search, setSearch] = useState("");
  const [isBanning, setIsBanning] = useState(false);
  // Without data, as during the first load, the list counts as empty, which keeps the toolbar
  // hidden.
  const bans = query.data ?? [];
  const matches = bans.filter(({ ip = "" }) => ip.includes(search.trim()));

  const banButton = canBan && (
    <Button kind="primary" size="sm" icon={Block} onClick={() => setIsBanning(true)}>
      Ban customer
    </Button>
  );
  // The toolbar depends on the unfiltered bans, so the search box stays when nothing matches. The
  // same test tells ListState which empty view applies: two bans and no match is a failed search,
  // no bans at all is the "No banned customers" state. The dialog is mounted only while open, so
  // each opening starts with a fresh form.
  return (
    <Page
      title="Banned customers"
      description="Block problematic customers from your chat widget and traffic list."
      actions={banButton}
      width="wide"
    >
      <MembersCanBanSwitch isLocked={!canBan} />
      {bans.length > 0 && (
        <div className={styles.toolbar}>
          <SearchInput
            size="sm"
            ariaLabel="Search banned customers by IP address"
            placeholder="Search IP address"
            showClearIcon
            value={search}
            onChange={setSearch}
          />
          <Text role="status" size="sm" bold>
            {matches.length > 0 && countOf(matches.length, "banned customer")}
          </Text>
        </div>
      )}
      <ListState
        query={query}
        count={matches.length}
        isFiltered={bans.length > 0}
        onClearFilters={() => setSearch("")}
        noMatchDescription="Try a different IP address."
        skeleton={<TableSkeleton size="large" rows={4} columns={5} />}
        empty={
          <EmptyState
            centered
            icon={<Icon source={Block} />}
            title="No banned customers"
            description="Customers you ban from a chat or by their IP address will show up here."
            actions={canBan && <Button onClick={() => setIsBanning(true)}>Ban customer</Button>}
          />
        }
      >
        <BansTable bans={matches} />
      </ListState>
      {isBanning && <BanByIpModal onClose={() => setIsBanning(false)} />}
    </Page>
  );
}
