/*
 * Turns search results and matching screens into the rows and tabs of the palette. Each kind of
 * record becomes a section with a header, its rows and a link to the full list, and an empty
 * section contributes nothing. The All tab joins the record sections with the screens, which come
 * first if one of them matches the query closely enough. Both hooks tie their state to their
 * inputs, so that new results or entries discard the earlier choice.
 */
import { type ReactNode, useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketSearchPath } from "@/foundation/paths/ticket-paths";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "../CommandPalette.module.css";
import { getMatchKind, MatchKind, type NavigationEntry } from "../navigation/navigation-entry";
import { CommandPaletteItem } from "../rows/CommandPaletteItem";
import { NavigationRow } from "../rows/NavigationRow";
import { ArchiveResultItem, ContactResultItem, getContactsPath, TicketResultItem } from "../rows/result-items";
import { type DynamicResults, MAX_TICKET_COUNT } from "./use-dynamic-search";

const COLLAPSED_ENTRIES = 3;

export const Header = ({ label, count }: { label: string; count?: number | string }) => (
  <div className={styles.palette__header}>
    {label} {count !== undefined && <span className={styles.palette__count}>{count}</span>}
  </div>
);

const Footer = ({ to, children }: { to: string; children: ReactNode }) => (
  <CommandPaletteItem to={to} className={styles.palette__footer}>
    {children}
  </CommandPaletteItem>
);

/**
 * Names the kind when the entries agree on one. A single entry of another kind, or a first entry
 * without a kind, gives plain "views".
 */
function getViewsLabel(entries: NavigationEntry[]): string {
  const kind = entries[0]?.viewKind;
  return kind && entries.every(({ viewKind }) => viewKind === kind) ? `${kind} views` : "views";
}

/** The screens that match, folded while records match too. */
export function useStaticSection(entries: NavigationEntry[], alwaysExpanded: boolean): ReactNode[] {
  // The joined ids stand for the content of the list, so a new array with the same entries in the
  // same order keeps the section expanded.
  const ids = entries.map(({ id }) => id).join();
  const [state, setState] = useState({ ids, alwaysExpanded, isExpanded: alwaysExpanded });
  const isCurrent = state.ids === ids && state.alwaysExpanded === alwaysExpanded;
  // Resets during render instead of in an effect, so that new entries are not shown with the old
  // expansion first.
  if (!isCurrent) setState({ ids, alwaysExpanded, isExpanded: alwaysExpanded });
  if (entries.length === 0) return [];
  // The state variable still holds the old value in the render that requested the reset, so the
  // fresh default is used here.
  const isExpanded = isCurrent ? state.isExpanded : alwaysExpanded;
  const rows = (isExpanded ? entries : entries.slice(0, COLLAPSED_ENTRIES)).map((entry) => (
    <NavigationRow key={entry.id} entry={entry} />
  ));
  // With 5 entries the folded section shows 3 rows and this toggle, while its header counts 5.
  // With exactly 3 entries nothing is hidden and there is no toggle.
  const toggle = !isExpanded && entries.length > COLLAPSED_ENTRIES && (
    <CommandPaletteItem
      key="toggle"
      data-testid="command-palette-static-toggle"
      className={styles.palette__footer}
      onClick={() => setState({ ids, alwaysExpanded, isExpanded: true })}
    >
      Show all {getViewsLabel(entries)}
      <Icon source={ChevronDown} size="small" color={DesignToken.ContentBasicSecondary} />
    </CommandPaletteItem>
  );
  // The toggle may be false here. The list of the palette drops children that are not elements, so
  // it takes no row index.
  return [<Header key="go-to" label="Go to" count={entries.length} />, ...rows, toggle];
}

/**
 * The link uses the searchValue of the results, not the text being typed, so it leads to the same
 * search as the rows above it.
 */
function buildChatsSection({ searchValue, data: { chats } }: DynamicResults): ReactNode[] {
  if (!chats?.items.length) return [];
  const to = `${AppPaths.chats.archive}?${new URLSearchParams({ query: searchValue })}`;
  return [
    <Header key="chats" label="Chats" count={chats.total} />,
    ...chats.items.map((id) => <ArchiveResultItem key={`chat ${id}`} threadId={id} searchValue={searchValue} />),
    <Footer key="all-chats" to={to}>
      View all in Chats →
    </Footer>,
  ];
}

/**
 * A total of 100 means that counting stopped at the limit, so the header shows "99+", while 99 is
 * still an exact count. Absent tickets give false.
 */
const hasUncounted = (tickets: DynamicResults["data"]["tickets"]) => tickets?.total === MAX_TICKET_COUNT;

function buildTicketsSection({ searchValue, data: { tickets } }: DynamicResults): ReactNode[] {
  if (!tickets?.items.length) return [];
  return [
    <Header key="tickets" label="Tickets" count={hasUncounted(tickets) ? "99+" : tickets.total} />,
    ...tickets.items.map((id) => <TicketResultItem key={`ticket ${id}`} ticketID={id} searchValue={searchValue} />),
    <Footer key="all-tickets" to={getTicketSearchPath("all", new URLSearchParams({ query: searchValue }))}>
      View all in Tickets →
    </Footer>,
  ];
}

function buildContactsSection({ searchValue, data: { customers } }: DynamicResults): ReactNode[] {
  if (!customers?.items.length) return [];
  return [
    <Header key="contacts" label="Contacts" count={customers.total} />,
    ...customers.items.map((customer) => (
      <ContactResultItem key={`contact ${customer.id}`} customer={customer} searchValue={searchValue} />
    )),
    <Footer key="all-contacts" to={getContactsPath(searchValue)}>
      View all in Contacts →
    </Footer>,
  ];
}

type ResultTab = "all" | "chats" | "tickets" | "contacts";

export function useResultTabs(results: DynamicResults, entries: NavigationEntry[]) {
  const { chats, tickets, customers } = results.data;
  const totalDynamicCount = (chats?.total ?? 0) + (tickets?.total ?? 0) + (customers?.total ?? 0);
  // The choice remembers the results object it was made for. The comparison below is by reference,
  // so callers must pass the same object for as long as the results are unchanged.
  const [choice, setChoice] = useState<{ results: DynamicResults; value: ResultTab }>({ results, value: "all" });
  // Without records the screens are all there is to show, so they start unfolded.
  const views = useStaticSection(entries, totalDynamicCount === 0);
  // A record that contains the query comes before screens that merely resemble it.
  const hasNamedView = entries.some((entry) => getMatchKind(entry, results.searchValue) <= MatchKind.WordStart);
  const sections = {
    chats: buildChatsSection(results),
    tickets: buildTicketsSection(results),
    contacts: buildContactsSection(results),
  };
  const records = [...sections.chats, ...sections.tickets, ...sections.contacts];
  const isMore = hasUncounted(tickets);
  // The count of the All tab leaves out the screens, although its rows include them. With 12
  // chats, 100 tickets and 3 contacts it is 115, and isMore marks it as a lower bound because the
  // ticket count inside it is capped.
  const tabs: { value: ResultTab; label: string; rows: ReactNode[]; count: number; isMore?: boolean }[] = [
    {
      value: "all",
      label: "All",
      rows: hasNamedView ? [...views, ...records] : [...records, ...views],
      count: totalDynamicCount,
      isMore,
    },
    { value: "chats", label: "Chats", rows: sections.chats, count: chats?.total ?? 0 },
    { value: "tickets", label: "Tickets", rows: sections.tickets, count: tickets?.total ?? 0, isMore },
    { value: "contacts", label: "Contacts", rows: sections.contacts, count: customers?.total ?? 0 },
  ];
  // New results are shown whole again.
  const activeValue = choice.results === results && totalDynamicCount > 0 ? choice.value : "all";
  return {
    tabs,
    activeTab: tabs.find(({ value }) => value === activeValue),
    // Stores the current results with the value. Otherwise the choice would count as outdated at
    // once and All would stay active.
    setActiveTabValue: (value: ResultTab) => setChoice({ results, value }),
    totalDynamicCount,
  };
}
