/*
 * Renders the teammates page with its heading actions, filters, invitation requests and table. The
 * list content owns the sort order and the checked IDs, gets its rows from useTeammateRows and
 * hands both states to the table, which reports changes back. Two effects tie the page to the URL:
 * one opens the invitation that a link asks for, the other leaves the profile of a teammate who no
 * longer exists.
 */
import { useEffect, useRef, useState } from "react";
import { useLocation, useNavigate, useSearchParams } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Heading } from "@/design-system/heading/Heading";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { type SortConfig, SortDirection } from "@/design-system/table/table.types";
import { countOf } from "@/foundation/format/numbers";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { INVITE_TEAMMATES, inviteTeammates } from "@/routing/team/invite-teammates";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useAvailableProductsAndRoles } from "@/services/permissions/use-available-products-and-roles";
import { InvitationSource, ModalType } from "@/stores/admin";
import { InviteLinkButton } from "../invite/InviteLinkButton";
import { MobileAppPromoBanner } from "../MobileAppPromoBanner";
import { TeammateModals } from "../roles/TeammateModals";
import { TeammatesFiltersBar } from "./filters/TeammatesFiltersBar";
import { hasFilters } from "./filters/teammate-filters";
import { useTeammateFilters } from "./filters/use-teammate-filters";
import { InvitationRequestsSection } from "./requests/InvitationRequestsSection";
import { TeammatesTable } from "./TeammatesTable";
import { type TeammateRow, TeammateSortColumn } from "./teammate-rows";
import { useTeammateRows } from "./use-teammate-rows";

const INITIAL_SORT: SortConfig = { key: TeammateSortColumn.Status, direction: SortDirection.Ascending };

const skeleton = <TableSkeleton size="large" columns={4} withAvatar />;

/** A link from elsewhere may ask for the invitation. */
function useInvitationLink(canInvite: boolean): void {
  const [params] = useSearchParams();
  const write = useSearchParamsWriter();
  const isRequested = params.get("modal") === ModalType.InviteTeammates;
  // Accepts known sources only. A missing or unknown value in the URL becomes undefined, and the
  // invitation opens without a source.
  const source = Object.values(InvitationSource).find((known) => known === params.get("source"));
  useEffect(() => {
    if (!isRequested) return;
    if (canInvite) inviteTeammates({ source });
    // Clears the request once it has been handled, so that a reload doesn't open the invitation
    // again. This also happens for users who may not invite, or the parameters would stay in their
    // URL.
    write({ modal: null, source: null });
  }, [isRequested, source, canInvite, write]);
}

export function TeammatesList({ selectedId }: { selectedId: string | undefined }) {
  const { availableProductsAndRoles, canInviteTeammates } = useAvailableProductsAndRoles();
  useInvitationLink(canInviteTeammates);
  const isNarrow = useMediaQuery("(width <= 600px)");
  // Without the right to invite this is false and the heading gets no buttons. On screens up to
  // 600px wide the invite button shows only its icon, so the aria-label has to supply its name.
  const actions = canInviteTeammates && (
    <>
      <ContentBoundary>
        <InviteLinkButton
          buttonPlacement="teammates-list-heading"
          tooltipPlacement="bottom"
          customHideCtaBreakpoint="(width <= 1200px)"
        />
      </ContentBoundary>
      <Button
        kind="primary"
        size="sm"
        icon={INVITE_TEAMMATES.icon}
        aria-label={INVITE_TEAMMATES.name}
        onClick={() => inviteTeammates()}
      >
        {isNarrow ? undefined : INVITE_TEAMMATES.name}
      </Button>
    </>
  );
  return (
    <Page title="Teammates" actions={actions} width="wide" fill skeleton={skeleton}>
      <MobileAppPromoBanner location="teammates" />
      <ListContent selectedId={selectedId} />
      <TeammateModals getDefaultRole={(product) => availableProductsAndRoles[product]?.role} />
    </Page>
  );
}

/** Drops the selection of a teammate who is deleted while their profile shows. */
function useDeselectDeleted(selectedId: string | undefined, exists: boolean): void {
  const { teammates: pathname } = useTeamManagementPaths();
  const { search } = useLocation();
  const navigate = useNavigate();
  // Remembers the selected ID that was last seen to exist. A ref is enough, since nothing on
  // screen depends on it.
  const shownId = useRef<string>(undefined);
  useEffect(() => {
    // Suppose "a" is selected and exists, so the ref holds "a". Once it is deleted, the selection
    // is still "a" but exists is false, and the page goes back to the list. An ID that hasn't been
    // seen yet, as during loading, doesn't match the ref and stays selected. The search is kept so
    // that the filters survive, and replace takes the dead profile out of the history.
    if (!exists && selectedId && selectedId === shownId.current) void navigate({ pathname, search }, { replace: true });
    // Must come after the check, which needs the value of the previous run. Clearing it also
    // prevents a second navigation for the same teammate.
    shownId.current = exists ? selectedId : undefined;
  }, [selectedId, exists, pathname, search, navigate]);
}

/**
 * Five rows with two bots are described as three teammates and two bots, and without bots the
 * second part is left out. A narrowed list counts people and bots together as results.
 */
function describeRows(rows: TeammateRow[], isNarrowed: boolean): string {
  if (isNarrowed) return countOf(rows.length, "result");
  const bots = rows.filter(({ kind }) => kind === "bot").length;
  return countOf(rows.length - bots, "teammate") + (bots > 0 ? ` and ${countOf(bots, "bot")}` : "");
}

function ListContent({ selectedId }: { selectedId: string | undefined }) {
  const [sort, setSort] = useState(INITIAL_SORT);
  // Here, so that it outlives the table while a search finds nobody.
  const [checkedIds, setCheckedIds] = useState(new Set<string>());
  const { accountsList, accounts, bots, rows, requests, isSettling, failedLists } = useTeammateRows(sort);
  const { filters, searchQuery } = useTeammateFilters();
  // Looks in accounts and bots and not in rows, so a teammate who is merely absent from the
  // displayed rows isn't taken for deleted.
  useDeselectDeleted(
    selectedId,
    accounts.some(({ account_id }) => account_id === selectedId) || bots.some(({ id }) => id === selectedId),
  );
  // The texts for an empty list speak of filters only when filters alone are set. As soon as there
  // is search text, with or without filters, they speak of a person.
  const isFilteredOnly = hasFilters(filters) && searchQuery === "";
  // While the lists settle, ListState gets no data even if the accounts have arrived, and the
  // requests are held back. The user sees the skeleton instead of rows that could still change.
  return (
    <>
      <TeammatesFiltersBar accountCount={accounts.length} />
      {failedLists.length > 0 && (
        <Alert
          kind="warning"
          secondaryButton={{
            children: "Try again",
            // Loads only the failed lists again and leaves the others as they are.
            onClick: () => Promise.all(failedLists.map((list) => list.refetch())),
          }}
        >
          We couldn't load everything. Chatting statuses and invitation requests may be shown incorrectly.
        </Alert>
      )}
      <InvitationRequestsSection requests={isSettling ? [] : requests} />
      <ListState
        query={{ ...accountsList, data: isSettling ? undefined : accountsList.data }}
        count={rows.length}
        isFiltered
        skeleton={skeleton}
        empty={null}
        noMatchTitle={isFilteredOnly ? "We couldn't find matching results" : "We couldn't find this person"}
        noMatchDescription={isFilteredOnly ? "Try different filters." : "This person might not have an account yet."}
      >
        <Heading as="h2" size="xs" aria-live="polite">
          {describeRows(rows, hasFilters(filters) || searchQuery !== "")}
        </Heading>
        <TeammatesTable
          {...{ rows, accounts, selectedId, sort, checkedIds }}
          onSort={setSort}
          onCheck={setCheckedIds}
        />
      </ListState>
    </>
  );
}
