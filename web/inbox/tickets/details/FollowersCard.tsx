/*
 * Shows who follows a ticket and offers two ways to change that: a button for the agent's own
 * following and a modal for the whole list. Both save through the same function, which is told
 * where the change came from. No copy of the followers is kept here, so the list and the button
 * labels change when the `ticket` prop does. What the agent may do is derived anew on each render.
 */
import { useState } from "react";
import { DraggableDetailsCard } from "@/customer-details/panel/DraggableDetailsCard";
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AssignedTeammateLabel } from "@/people/pickers/AssignedTeammateLabel";
import { hasAssignableRole } from "@/people/pickers/agent-options";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { saveFollowers } from "./save-followers";
import styles from "./TicketDetails.module.css";
import type { TicketCardProps } from "./ticket-card.types";

/**
 * The dynamic import leaves the modal's code to be loaded when it is first rendered, which is
 * after a click on the edit button.
 */
const EditFollowersModal = lazyWithRetry(async () => (await import("./EditFollowersModal")).EditFollowersModal);

export function FollowersCard({ ticket, blockedMessage, me }: TicketCardProps & { me: FernholtAgent }) {
  const agents = useFernholtAgents();
  const [isEditing, setIsEditing] = useState(false);
  const { run, isPending } = useAsyncAction();
  // A ticket without a `silo` counts as one in `Tickets`, so it can be followed.
  const { followers, silo = TicketSilo.Tickets } = ticket;
  const canFollow = silo === TicketSilo.Tickets;
  // Editing others needs more than following: a suitable role and membership of the ticket's team.
  // An agent of team A can follow a ticket of team B but can't edit its followers.
  const canEditFollowers = canFollow && hasAssignableRole(me) && me.teamIDs.includes(ticket.assignment.team.ID);
  const isFollowing = followers.some(({ ID }) => ID === me.ID);
  const close = () => setIsEditing(false);

  // The computed key makes one call serve both directions: for a follower it sends
  // `removeFollowers` with their own ID, for anyone else `addFollowers`.
  const toggleFollowing = () =>
    run(() => saveFollowers(ticket.ID, { [isFollowing ? "removeFollowers" : "addFollowers"]: [me.ID] }, "button"), {
      errorMessage: isFollowing ? "Couldn't unfollow ticket." : "Couldn't follow ticket.",
    });

  // A follower who isn't among the loaded agents is shown from the ticket's own record. The
  // blocked message appears only on a button that is disabled.
  return (
    <>
      <DraggableDetailsCard label="Followers">
        <div className={styles.stack}>
          {followers.length === 0 ? (
            <span className={styles.secondary}>No one's following this ticket.</span>
          ) : (
            <ul className={styles.people} aria-label="Followers">
              {followers.map((follower) => (
                <li key={follower.ID}>
                  <AssignedTeammateLabel agent={agents.find(({ ID }) => ID === follower.ID) ?? follower} />
                </li>
              ))}
            </ul>
          )}
          <div className={styles.buttons}>
            <Button
              kind="secondary"
              size="xs"
              loading={isPending}
              disabled={!canFollow}
              tooltipContent={canFollow ? undefined : blockedMessage}
              onClick={onFirstClick(toggleFollowing)}
            >
              {isFollowing ? "Unfollow ticket" : "Follow ticket"}
            </Button>
            <Button
              kind="secondary"
              size="xs"
              disabled={!canEditFollowers}
              tooltipContent={canEditFollowers ? undefined : blockedMessage}
              onClick={() => setIsEditing(true)}
            >
              {followers.length === 0 ? "Add followers" : "Edit followers"}
            </Button>
          </div>
        </div>
      </DraggableDetailsCard>
      {isEditing && (
        <LazyDialog onClose={close}>
          <EditFollowersModal ticket={ticket} agents={agents} currentAgentId={me.ID} onClose={close} />
        </LazyDialog>
      )}
    </>
  );
}
