/*
 * Lists the pending requests to join the chats and hosts the dialogs that approve or reject them.
 * Buttons don't decide anything themselves: they put the dialog type and the account ids into the
 * admin store, and the section renders the matching dialog from there. The list and the dialogs
 * are thus linked by the store alone. Viewers without the permission see the requests, but no
 * buttons.
 */
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { Badge } from "@/design-system/badge/Badge";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType, useAdminStore } from "@/stores/admin";
import { openTeammateModal } from "../../roles/TeammateModals";
import shared from "../Teammates.module.css";
import type { AccountRow } from "../teammate-rows";
import { ApproveInvitationModal, RejectInvitationModal } from "./RequestModals";
import styles from "./Requests.module.css";

/**
 * Three requests fit without a button; a fourth is hidden behind "Show more".
 */
const INITIAL_LIMIT = 3;
const TITLE = "Pending invitation requests for Chats";

/** What lies below moves with the requests, so its place counts, too. */
const getPlaces = (requests: AccountRow[]) => [...requests.map(({ id }) => id), "below"];

/** The people who asked to join the chats. A dialog stays until its request ends, even if the list empties first. */
export function InvitationRequestsSection(props: { requests: AccountRow[] }) {
  // From here on this list is used instead of the props, so the count, the visible rows and the
  // ids sent by "Approve all" agree with one another.
  const requests = useRowsAtRest(props.requests, getPlaces);
  const { currentModal, selectedAccountIds, closeModal } = useAdminStore();
  // Both dialogs take a list of ids, so a single request and "Approve all" go through the same
  // code. Closing clears the dialog through the store.
  const modal = { selectedAccountIds, onClose: closeModal };
  // The dialogs are siblings of the list rather than its children. When the last request goes,
  // Requests unmounts, but an open dialog keeps its place.
  return (
    <>
      {requests.length > 0 && <Requests requests={requests} />}
      {currentModal === ModalType.WfaApprove && <ApproveInvitationModal {...modal} />}
      {currentModal === ModalType.WfaReject && <RejectInvitationModal {...modal} />}
    </>
  );
}

/**
 * Mounted just while there are requests, so the heading and badge never stand above an empty list.
 */
function Requests({ requests }: { requests: AccountRow[] }) {
  // The expanded state lives in the store, not in the component, and so isn't lost when the list
  // empties and unmounts.
  const { isWfaShowMoreToggled: isExpanded, toggleWfaShowMore, openModal } = useAdminStore();
  // Controls the buttons and the hint under the title, which sends everyone else to their admin.
  const canDecide = usePermission("PerformQuintaroInvitations");
  // Covers the collapsed requests, too: with five requests and three on screen, all five ids go to
  // the dialog. The button needs at least two, as a single request has its own "Approve".
  const approveAll = () => openModal(ModalType.WfaApprove, { selectedAccountIds: requests.map(({ id }) => id) });
  return (
    <section aria-label={TITLE} className={styles.section}>
      <div className={styles.request}>
        <div>
          <div className={shared.line}>
            <Heading as="h2" size="xs">
              {TITLE}
            </Heading>
            <Badge size="sm" count={requests.length} max={99} />
          </div>
          <Text size="sm" className={shared.secondary}>
            {canDecide
              ? "Manage invitation requests from your team"
              : "Contact your admin to approve or reject invitation requests"}
          </Text>
        </div>
        {canDecide && requests.length > 1 && (
          <Button kind="text" size="sm" onClick={approveAll}>
            Approve all
          </Button>
        )}
      </div>
      <ul className={styles.list}>
        {(isExpanded ? requests : requests.slice(0, INITIAL_LIMIT)).map(({ id, name, account }) => (
          <li key={id} data-row className={styles.request}>
            <DisplayTeammate name={name} email={account.email} avatar={account.properties.avatar_url} />
            {canDecide && (
              <div className={shared.end}>
                <Button
                  kind="plain"
                  size="sm"
                  aria-label={`Reject ${name}`}
                  onClick={() => openTeammateModal(ModalType.WfaReject, id)}
                >
                  Reject
                </Button>
                <Button
                  size="sm"
                  aria-label={`Approve ${name}`}
                  onClick={() => openTeammateModal(ModalType.WfaApprove, id)}
                >
                  Approve
                </Button>
              </div>
            )}
          </li>
        ))}
      </ul>
      {requests.length > INITIAL_LIMIT && (
        <Button kind="text" size="sm" className={styles.more} aria-expanded={isExpanded} onClick={toggleWfaShowMore}>
          {isExpanded ? "Show less" : "Show more"}
        </Button>
      )}
    </section>
  );
}
