/*
 * Example list screen that keeps its search text, filters and open teammate in the query string,
 * and its rows in component state. Each render derives the chips, the matching rows and the
 * selected teammate from those parameters, so a change travels through the URL and back rather
 * than through local setters. Writes go through `useSearchParamsWriter`, reads through
 * `useSearchParams`. The components exported at the end feed the same screen with loaded, pending,
 * failed and empty data.
 */
import { useState } from "react";
import { useSearchParams } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { CopyField } from "@/design-system/copy-field/CopyField";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Heading } from "@/design-system/heading/Heading";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { FilterMenu } from "@/design-system/list/FilterMenu";
import { ListDetailsLayout } from "@/design-system/list/ListDetailsLayout";
import { ListState } from "@/design-system/list/ListState";
import { ListToolbar } from "@/design-system/list/ListToolbar";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { ExampleScreen } from "@/design-system/page/ExampleScreen";
import { Page } from "@/design-system/page/Page";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { sleep } from "@/foundation/async/promise-utils";
import { Close } from "@/icons/lib/Close";
import { Delete } from "@/icons/lib/Delete";
import { Key } from "@/icons/lib/Key";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import styles from "./ListScreen.example.module.css";
import { useSearchParamsWriter } from "./use-search-params-writer";

/**
 * The email serves as the row id and as the value of the `teammate` parameter, so it has to be
 * unique.
 */
const TEAMMATES = [
  { name: "Amara Okafor", email: "amara@aldermoss.example", role: "Owner", team: "Sales", isActive: true },
  { name: "Jonas Lindqvist", email: "jonas@aldermoss.example", role: "Admin", team: "Support", isActive: true },
  { name: "Mei Tanaka", email: "mei@aldermoss.example", role: "Agent", team: "Returns", isActive: false },
  { name: "Noor Haddad", email: "noor@aldermoss.example", role: "Agent", team: "Support", isActive: true },
  { name: "Rafael Costa", email: "rafael@aldermoss.example", role: "Agent", team: "Sales", isActive: false },
  { name: "Sofia Marino", email: "sofia@aldermoss.example", role: "Admin", team: "Returns", isActive: true },
];
/**
 * Derived from the sample, so a new field there reaches the columns and filters. `role` and `team`
 * are plain strings here, not unions of the values in use.
 */
type Teammate = (typeof TEAMMATES)[number];

/**
 * Key, label and value are the same string, so the URL carries the label itself and can be
 * compared directly with a row's field.
 */
const toOptions = (...labels: string[]) => labels.map((label) => ({ key: label, label, value: label }));
/**
 * Each key is a parameter name and a field of `Teammate` at once. `as const` keeps the keys
 * literal, without which `row[key]` would not type-check. A filter added here must also be cleared
 * in `onClearFilters`, which names the parameters one by one.
 */
const FILTERS = [
  { key: "role", label: "Role", icon: Key, options: toOptions("Owner", "Admin", "Agent") },
  { key: "team", label: "Team", icon: UsersGroup, options: toOptions("Sales", "Support", "Returns") },
] as const;

/**
 * The loading skeleton repeats the number of columns, so the two have to change together.
 */
const COLUMNS: TableColumn<Teammate>[] = [
  {
    key: "name",
    header: "Name",
    size: 280,
    fullWidth: true,
    sortable: true,
    // The cell renders an element, so sorting needs the bare name.
    sortValue: ({ name }) => name,
    renderCell: ({ name, email }) => (
      <div className={styles.person}>
        <Avatar type="text" text={name} size="sm" />
        <div>
          <Text as="div" semiBold>
            {name}
          </Text>
          <Text size="sm" className={styles.secondary}>
            {email}
          </Text>
        </div>
      </div>
    ),
  },
  { key: "role", header: "Role", size: 120, sortable: true, sortValue: ({ role }) => role },
  { key: "team", header: "Team", size: 120, sortable: true, sortValue: ({ team }) => team },
  {
    key: "isActive",
    header: "Status",
    size: 160,
    renderCell: ({ isActive }) => (
      <Tag kind={isActive ? "success" : "default"}>{isActive ? "Accepting chats" : "Offline"}</Tag>
    ),
  },
];

interface TeammatesProps {
  /**
   * Undefined stands for data that hasn't arrived, an empty array for a loaded list without
   * teammates. It only seeds the state, so a later change of the prop has no effect.
   */
  initial?: Teammate[];
  hasFailed?: boolean;
}

/**
 * Owns the loaded rows and the filter menu that is open; everything else it shows is computed from
 * the URL. `Profile` gets callbacks and never touches the parameters or the rows itself.
 */
function Teammates({ initial, hasFailed = false }: TeammatesProps) {
  // In the application, this is the result of `useQuery`.
  const [data, setData] = useState(initial);
  // Has the shape that `ListState` expects of a query. `refetch` puts the whole sample in place,
  // whatever was there before.
  const query = { data, isError: hasFailed, isFetching: false, refetch: () => setData(TEAMMATES) };

  const [params] = useSearchParams();
  const writeParams = useSearchParamsWriter();
  // The filter whose options are open, by key. It stays out of the URL because a filter that was
  // opened but not applied has no value yet.
  const [openFilter, setOpenFilter] = useState<string>();
  // A missing parameter becomes "", which every name includes, so no search means no restriction.
  const search = params.get("query") ?? "";
  const applied = FILTERS.filter(({ key }) => params.has(key));
  // Also shows the filter that was just added, so that its value can be picked. With `?role=Admin`
  // and the team filter open, `applied` holds role alone while `chips` holds role and team; the
  // rows are narrowed by role only.
  const chips = FILTERS.filter(({ key }) => params.has(key) || key === openFilter);
  // The name has to contain the search text in any case, and each applied filter has to match
  // exactly. `?query=o&role=Agent` keeps Noor and Rafael, so the summary reads "2 of 6". A value
  // that no row has gives an empty list, and so does data that is still undefined.
  const rows = (data ?? []).filter(
    (row) =>
      row.name.toLowerCase().includes(search.toLowerCase()) && applied.every(({ key }) => row[key] === params.get(key)),
  );
  // Looked up in all the data rather than in `rows`, so the details stay open when a filter hides
  // their row. An unknown email gives undefined and no details.
  const selected = data?.find(({ email }) => email === params.get("teammate"));

  // Null removes the parameter. The open filter is reset as well, since `chips` would otherwise
  // keep showing a filter that was removed while open.
  function setFilter(key: string, value: string | null) {
    writeParams({ [key]: value });
    setOpenFilter(undefined);
  }

  // The toolbar disappears only for a loaded, empty list: while data is undefined, `data?.length
  // !== 0` holds and the toolbar stays, without a summary. A row click pushes a history entry, so
  // Back closes the details, whereas searching and filtering replace the current one.
  const list = (
    <Page title="Teammates" description="Everyone who can answer your customers." width="wide" fill>
      {data?.length !== 0 && (
        <ListToolbar
          search={{ label: "Search teammates", query: search, onSearch: (text) => writeParams({ query: text }) }}
          summary={data && `${rows.length} of ${data.length}`}
        >
          <FilterMenu
            filters={FILTERS}
            activeKeys={chips.map(({ key }) => key)}
            onAdd={setOpenFilter}
            onRemove={(key) => setFilter(key, null)}
          />
          {chips.map(({ key, label, icon, options }) => (
            <OptionsFilter
              key={key}
              filterName={label}
              icon={icon}
              options={options}
              initialValue={params.get(key) ?? undefined}
              isOpen={openFilter === key}
              onOpen={() => setOpenFilter(key)}
              onCancel={() => setOpenFilter(undefined)}
              onApply={(value) => setFilter(key, value)}
              onRemove={() => setFilter(key, null)}
            />
          ))}
        </ListToolbar>
      )}
      <ListState
        query={query}
        count={rows.length}
        isFiltered={search !== "" || applied.length > 0}
        onClearFilters={() => writeParams({ query: null, role: null, team: null })}
        skeleton={<TableSkeleton size="large" columns={4} withAvatar />}
        empty={
          <EmptyState
            centered
            illustration={<ChatIllustration />}
            title="Answer customers together"
            description="The teammates you invite will show up here."
          />
        }
      >
        <Table
          data={rows}
          columns={COLUMNS}
          getRowId={({ email }) => email}
          size="large"
          pinnedHeader
          tableHeight="100%"
          highlightedRows={new Set(selected && [selected.email])}
          onRowClick={({ rowId }) => writeParams({ teammate: rowId }, { push: true })}
        />
      </ListState>
    </Page>
  );

  // The key gives each teammate a fresh `Profile`, so a confirmation opened for one isn't carried
  // over to the next. After a removal the lookup of `selected` finds nothing, which takes the
  // details away.
  return (
    <ListDetailsLayout
      list={list}
      detailsLabel="Teammate"
      details={
        selected && (
          <Profile
            key={selected.email}
            teammate={selected}
            onRemove={() => sleep(800).then(() => setData(data?.filter((row) => row !== selected)))}
            onClose={() => writeParams({ teammate: null })}
          />
        )
      }
    />
  );
}

function Profile({
  teammate,
  onRemove,
  onClose,
}: {
  teammate: Teammate;
  /**
   * Handed to the confirmation as it is; the promise resolves once the row has left the list.
   */
  onRemove: () => Promise<void>;
  onClose: () => void;
}) {
  // The modal is mounted only while this is true, so it starts afresh each time.
  const [isRemoving, setIsRemoving] = useState(false);
  return (
    <div className={styles.profile}>
      <Button
        kind="plain"
        size="sm"
        icon={Close}
        aria-label="Close details"
        className={styles.close}
        onClick={onClose}
      />
      <Avatar type="text" text={teammate.name} size="xl" />
      <div className={styles.name}>
        <Heading as="h2" size="sm">
          {teammate.name}
        </Heading>
        <Text className={styles.secondary}>{`${teammate.role} in ${teammate.team}`}</Text>
      </div>
      <CopyField label="Email" value={teammate.email} />
      <Button size="sm" icon={Delete} onClick={() => setIsRemoving(true)}>
        Remove
      </Button>
      {isRemoving && (
        <ConfirmModal
          kind="destructive"
          title={`Remove ${teammate.name}?`}
          confirmLabel="Remove"
          successMessage="Teammate removed."
          onConfirm={onRemove}
          onClose={() => setIsRemoving(false)}
        >
          They will lose access at once. Their chats stay in the archive.
        </ConfirmModal>
      )}
    </div>
  );
}

const screen = (props: TeammatesProps) => (
  <ExampleScreen>
    <Teammates {...props} />
  </ExampleScreen>
);

export const Filled = () => screen({ initial: TEAMMATES });
/**
 * Without `initial` the data is undefined and no error is set, which is the pending state.
 */
export const Loading = () => screen({});
export const Failed = () => screen({ hasFailed: true });
/**
 * No rows and no filter, so `isFiltered` is false and the list counts as empty rather than as
 * filtered to nothing.
 */
export const Empty = () => screen({ initial: [] });
