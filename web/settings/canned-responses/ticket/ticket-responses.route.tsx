/*
 * Shows the settings page for ticket canned responses: a list of cards with search and a team
 * filter, plus the modals to create, edit, copy or delete a response. Cards and the create button
 * put a modal into cannedTickets of the automations store, and CannedResponsesTicketsModals
 * renders it from there. The chosen team is kept in that store as well, so that a new response can
 * be preset to it, while the search text stays in the list. Card, search and editor all take a
 * response's text from getResponseDocument, so older plain-text responses behave like the others.
 */
import { Suspense, useState } from "react";
import { Node } from "slate";
import { isInlineAttachment } from "@/composer/ticket/attachments/inline-attachments";
import { RenderedRichTextObject } from "@/conversation/ticket-text/RenderedRichTextObject";
import { Avatar } from "@/design-system/avatar/Avatar";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { Page } from "@/design-system/page/Page";
import { fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { safeLink } from "@/foundation/links/safe-link";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { LockBlack } from "@/icons/lib/LockBlack";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { AuthorAvatar, SYSTEM_AUTHOR } from "@/people/AuthorAvatar";
import { TicketsTeamFilterPicker } from "@/people/pickers/TicketsTeamFilterPicker";
import { ALL_TEAMS_ID } from "@/people/pickers/use-ticket-teams-picker-items";
import { useTicketAuthors } from "@/people/use-authors";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { ticketCannedResponses } from "@/services/fernholt/canned-responses/canned-responses.list";
import { useDeleteTicketCannedResponse } from "@/services/fernholt/canned-responses/canned-responses.update";
import type { TicketCannedResponseRecord } from "@/services/fernholt/help-desk.types";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { useAutomationsStore } from "@/stores/automations";
import { CannedResponseCard, CardBadge, formatDay } from "../CannedResponseCard";
import styles from "../CannedResponses.module.css";
import {
  CannedResponsesList,
  CannedResponsesPage,
  DeleteCannedResponseModal,
  PAGE_TITLES,
} from "../CannedResponsesPage";
import { matchesSearch } from "../matches-search";
import { getResponseDocument } from "./response-document";
import { TicketCannedResponseModal } from "./TicketCannedResponseModal";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Ticket canned responses | Settings", description: "Manage pre-made replies for tickets." },
};

/**
 * Takes the action from the store when called, so the page and the list can share one function
 * that is not tied to a render.
 */
const openCreateModal = () => useAutomationsStore.getState().cannedTickets.openModal({ type: "create" });

export default function TicketCannedResponsesLayout() {
  // Goes to RestrictAccess as the fallback for a denied feature. It brings its own Page with the
  // title, since it does not stand inside CannedResponsesPage.
  const restricted = (
    <Page title={PAGE_TITLES.ticket}>
      <EmptyState
        centered
        icon={<Icon source={LockBlack} />}
        title="Access restricted"
        description="You don't have access to this section. Please contact your license admin to request access."
      />
    </Page>
  );
  // TicketCannedResponseModal suspends until the teams are loaded. The Suspense around the modals
  // keeps that wait away from the list, which stays visible.
  return (
    <RestrictAccess
      header={PAGE_TITLES.ticket}
      product={Product.Fernholt}
      featurePermission={Permission.ManageTicketingCannedResponses}
      featureDeniedFallback={restricted}
    >
      <CannedResponsesPage kind="ticket" onCreate={openCreateModal}>
        <TicketCannedResponsesList />
      </CannedResponsesPage>
      <Suspense>
        <CannedResponsesTicketsModals />
      </Suspense>
    </RestrictAccess>
  );
}

function CannedResponsesTicketsModals() {
  const { currentModal: modal, currentTeam, closeModal } = useAutomationsStore((state) => state.cannedTickets);
  const { mutateAsync: remove } = useDeleteTicketCannedResponse();
  // Leaving the route has to clear the modal, as the store would otherwise still hold it on the
  // next visit. As a hook, the call must come before the early return.
  useUnmountEffect(closeModal);
  if (!modal) return null;
  const { type, canned } = modal;
  // Only the delete modal is sure to have a response; for "create" canned is undefined. Returning
  // here first is what allows canned.ID to be read below.
  if (type !== "delete") return <TicketCannedResponseModal {...{ type, canned, currentTeam }} onClose={closeModal} />;
  return (
    <DeleteCannedResponseModal
      kind="ticket"
      onConfirm={() => remove({ cannedResponseID: canned.ID })}
      onClose={closeModal}
    />
  );
}

/**
 * The file type comes from the extension in the name and decides both icon and colour. When
 * safeLink returns null, the link is given no href and still shows the name.
 */
function CannedResponseAttachmentItem({ name, url }: TicketAttachment) {
  const type = fileTypeOfExtension(fileExtension(name));
  return (
    <span className={styles.badge}>
      <Avatar
        type="icon"
        shape="rounded-square"
        size="3xs"
        icon={fileTypeIcon(type)}
        backgroundColor={fileTypeColor(type)}
      />
      <ExternalLink href={safeLink(url) ?? undefined}>{name}</ExternalLink>
    </span>
  );
}

/**
 * Draws the text and, below it, a row with the attached files. The URL is the React key of a file,
 * so it must be unique within a response.
 */
function ResponseBody({ canned }: { canned: TicketCannedResponseRecord }) {
  const document = getResponseDocument(canned);
  // Images placed in the text are already shown there, so listing them again would double them.
  // The editor makes the same split for its tiles.
  const files = canned.attachments.filter((file) => !isInlineAttachment(file, document));
  return (
    <>
      <RenderedRichTextObject richTextObj={document} />
      {files.length > 0 && (
        <div className={styles.row}>
          {files.map((file) => (
            <CannedResponseAttachmentItem key={file.url} {...file} />
          ))}
        </div>
      )}
    </>
  );
}

function TicketCannedResponsesList() {
  const { currentModal, currentTeam, openModal, setCurrentTeam } = useAutomationsStore((state) => state.cannedTickets);
  const [search, setSearch] = useState("");
  const query = ticketCannedResponses.list.useQuery();
  const all = ticketCannedResponses.useRecords(query.data);
  const teams = ticketingTeams.useAll();
  const findAuthor = useTicketAuthors();
  // A response for all teams has no teamID equal to a chosen team, so it is listed only under
  // ALL_TEAMS_ID. The search covers the shortcuts and the plain text of each top-level block, and
  // its words may match in different places. Filtering yields a new array, so the sort leaves the
  // records in their order; a response without shortcuts sorts as an empty string and comes first.
  const results = all
    .filter(({ teamID }) => currentTeam === ALL_TEAMS_ID || teamID === currentTeam)
    .filter((canned) => matchesSearch(search, [...canned.shortcuts, ...getResponseDocument(canned).map(Node.string)]))
    .sort((a, b) => (a.shortcuts[0] ?? "").localeCompare(b.shortcuts[0] ?? ""));

  // Undoes both conditions of isFiltered: the search in local state and the team in the store.
  function clearFilters() {
    setSearch("");
    setCurrentTeam(ALL_TEAMS_ID);
  }

  function renderCard(canned: TicketCannedResponseRecord) {
    const { ID, shortcuts, createdAt, updatedAt, teamID } = canned;
    // Equal times mean that the response has not changed since it was created; the card then says
    // "Added" instead of "Modified".
    const isModified = createdAt !== updatedAt;
    // A response created by the system shows the system as its author only while unmodified; after
    // that no author is passed. Other responses show whoever updated them last.
    const systemAuthor = isModified ? undefined : SYSTEM_AUTHOR;
    // A response without a team matches none in the list and is labelled "All teams". The badge
    // appears only when there are at least two teams to tell apart.
    const teamName = teams.find((team) => team.ID === teamID)?.name ?? "All teams";
    return (
      <CannedResponseCard
        id={ID}
        shortcuts={shortcuts}
        isActive={currentModal?.canned?.ID === ID}
        onAction={(type) => openModal({ type, canned })}
        origin={
          <>
            <AuthorAvatar
              author={canned.createdByType === "system" ? systemAuthor : findAuthor(canned.updatedBy)}
              size="3xs"
            />
            {isModified ? "Modified" : "Added"} {formatDay(updatedAt ?? createdAt)}
          </>
        }
        badges={teams.length > 1 && <CardBadge icon={UsersGroup}>{teamName}</CardBadge>}
      >
        <ResponseBody canned={canned} />
      </CannedResponseCard>
    );
  }

  // total counts the responses before team and search are applied, results holds those left
  // afterwards.
  return (
    <CannedResponsesList
      {...{ query, results, search, renderCard }}
      total={all.length}
      onSearch={setSearch}
      filters={<TicketsTeamFilterPicker currentTeam={currentTeam} onTeamChange={setCurrentTeam} />}
      isFiltered={search !== "" || currentTeam !== ALL_TEAMS_ID}
      onClearFilters={clearFilters}
      onCreate={openCreateModal}
      getId={({ ID }) => ID}
    />
  );
}
