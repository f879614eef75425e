/*
 * Builds the bar above an open ticket, with the title on the left and the tools on the right. The
 * header reads the ticket and hands it to its parts, while the mobile context and the feed options
 * decide which of them appear. On mobile the summary moves from a button into the menu. The
 * subject is edited in a modal that is loaded on demand and mounted only while editing.
 */
import { memo, type ReactNode, useState } from "react";
import { useNavigate } from "react-router";
import { markMenuGroupEnd, optionalMenuItem } from "@/design-system/action-menu/action-menu.helpers";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { Heading } from "@/design-system/heading/Heading";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { Edit } from "@/icons/lib/Edit";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { OpenDetailsButton } from "../../../narrow/InboxDetailsColumn";
import { useInboxMobile } from "../../../narrow/inbox-mobile-context";
import { TicketMenuButton } from "../../actions/TicketMenuButton";
import { useTicketHeaderMenuOptions } from "../../actions/use-ticket-menu-options";
import {
  TicketEditState,
  useTicketEditBlockedMessage,
  useTicketEditState,
} from "../../properties/use-can-edit-ticket-state";
import { useTicketRights } from "../../properties/use-ticket-permissions";
import { TicketSkillsControl } from "../../skills/TicketSkillsControl";
import { useTicketFeedOptions } from "../ticket-feed-options";
import { NearestTicketNavigation } from "./NearestTicketNavigation";
import { SummarizeTicketButton, useSummarizeTicketMenuItem } from "./SummarizeTicketButton";
import styles from "./TicketFeedHeader.module.css";
import { TicketPresenceStack } from "./TicketPresenceStack";

/**
 * The loader resolves to the component itself, picked out of the module's named exports. Importing
 * the modal at the top of the file would pull it into the header's own bundle.
 */
const ChangeSubjectModal = lazyWithRetry(async () => (await import("./ChangeSubjectModal")).ChangeSubjectModal);

/**
 * The ID is the only prop, so memo skips renders of the parent for the same ticket. Changes to the
 * ticket itself still arrive through the query hook inside.
 */
export const TicketFeedHeader = memo(function TicketFeedHeader({ ticketID }: { ticketID: string }) {
  const { data: ticket } = useSuspenseTicket(ticketID);
  const { isMobile } = useInboxMobile();
  const { ticketNavigationEnabled } = useTicketFeedOptions();
  return (
    <ContentHeader
      className={styles["ticket-feed-header"]}
      leftNodeClassName={styles["ticket-feed-header__left-node"]}
      leftNode={<Title ticket={ticket} />}
      rightNode={
        <>
          <TicketPresenceStack ticketID={ticket.ID} />
          <TicketSkillsControl ticket={ticket} />
          {!isMobile && <SummarizeTicketButton ticketID={ticket.ID} />}
          {ticketNavigationEnabled && <NearestTicketNavigation ticket={ticket} />}
          <HeaderMenu ticket={ticket} isMobile={isMobile} />
          <OpenDetailsButton />
        </>
      }
    />
  );
});

/** Shown wherever the list isn't beside the ticket. */
function BackToListButton() {
  // The feed option that enables ticket navigation also serves here as the sign that the ticket
  // has a page of its own.
  const { isMobile, goToList } = useInboxMobile();
  const { ticketNavigationEnabled: isOwnPage } = useTicketFeedOptions();
  const navigate = useNavigate();
  // The store is read at the click and not during render, so the button needs no subscription and
  // gets the latest path. If no list has been recorded, it leads to the general ticket path.
  const leavePage = () => navigate(useInboxNavigationStore.getState().lastTicketPathname ?? TICKETS_PATH);
  if (!isMobile && !isOwnPage) return null;
  // When both conditions hold, the page wins: the button changes the route and doesn't call
  // goToList.
  return (
    <Button
      kind="text"
      size="sm"
      icon={ArrowBack}
      aria-label="Back to list"
      onClick={isOwnPage ? leavePage : goToList}
    />
  );
}

function Title({ ticket }: { ticket: Ticket }) {
  // Any state but the default hides the edit button.
  const canEditSubject = useTicketEditState(ticket.ID) === TicketEditState.Default;
  // The modal is mounted by this flag and unmounted on close. Each opening thus starts a new form
  // with the subject of that moment as its baseline.
  const [isEditing, setIsEditing] = useState(false);
  const close = () => setIsEditing(false);
  // The tooltip holds the raw subject, while the visible text comes from getTicketSubject, with a
  // style of its own when the subject is empty. With dir="auto" the browser takes the text's
  // direction from its content, so a right-to-left subject reads correctly in a left-to-right
  // interface.
  return (
    <div className={styles["ticket-feed-header__title"]}>
      <BackToListButton />
      <Heading
        as="h2"
        size="xs"
        dir="auto"
        title={ticket.subject}
        className={classNames(
          styles["ticket-feed-header__title-text"],
          !ticket.subject && styles["ticket-feed-header__title-text--empty"],
        )}
      >
        {getTicketSubject(ticket)}
      </Heading>
      {canEditSubject && (
        <Button
          kind="plain"
          size="sm"
          icon={Edit}
          aria-label="Edit subject"
          className={styles["ticket-feed-header__title-edit-button"]}
          onClick={() => setIsEditing(true)}
        />
      )}
      {isEditing && (
        <LazyDialog onClose={close}>
          <ChangeSubjectModal ticketID={ticket.ID} onClose={close} />
        </LazyDialog>
      )}
    </div>
  );
}

interface HeaderMenuProps {
  ticket: Ticket;
  isMobile: boolean;
}

/**
 * Passes the options to a render function instead of returning them, because they come from hooks.
 * The hooks run when this component is rendered, not with each render of the header's menu, and
 * the menu button receives a plain callback.
 */
function HeaderOptions({
  ticket,
  isMobile,
  children,
}: HeaderMenuProps & { children: (options: ActionMenuOption[]) => ReactNode }) {
  const summarize = useSummarizeTicketMenuItem(ticket.ID);
  const options = useTicketHeaderMenuOptions(ticket);
  // On wide layouts the helper gets false, and on mobile it gets null if the summary shouldn't
  // show. If there is a summary option, it comes first, as a group of its own before the ticket's
  // other options.
  return children([...markMenuGroupEnd(optionalMenuItem(isMobile && summarize)), ...options]);
}

function HeaderMenu(props: HeaderMenuProps) {
  // The hook returns a function, which is then called with the ticket.
  const { canManageTicket } = useTicketRights()(props.ticket);
  const blockedMessage = useTicketEditBlockedMessage(props.ticket.ID);
  // For an agent who can manage the ticket the reason is false, even if there is a message about
  // blocked editing.
  return (
    <TicketMenuButton
      options={(render) => <HeaderOptions {...props}>{render}</HeaderOptions>}
      blockedReason={!canManageTicket && blockedMessage}
    />
  );
}
