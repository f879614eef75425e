/*
 * Shows the addresses copied on a ticket and gives the agent a way into the dialog that edits
 * them. The list comes straight from the ticket's `cc`, so the card keeps no copy of its own and
 * follows the ticket when it changes. Two local flags hold the rest of the state: whether the
 * dialog is mounted and whether the long list is unfolded.
 */
import { useState } from "react";
import { CardRow, CutText } from "@/customer-details/customer-card/CardRow";
import { DraggableDetailsCard } from "@/customer-details/panel/DraggableDetailsCard";
import { Button } from "@/design-system/button/Button";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Edit } from "@/icons/lib/Edit";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import styles from "./TicketDetails.module.css";
import type { TicketCardProps } from "./ticket-card.types";

/**
 * The dialog's code is fetched when the component first renders, which happens only once
 * `isEditing` is true.
 */
const OtherRecipientsModal = lazyWithRetry(async () => (await import("./OtherRecipientsModal")).OtherRecipientsModal);

/**
 * With 5 recipients all of them show and there is no toggle; with 6 the first five show, followed
 * by "Show more".
 */
const COLLAPSED_COUNT = 5;

export function OtherRecipientsCard({ ticket, blockedMessage }: TicketCardProps) {
  const [isEditing, setIsEditing] = useState(false);
  const [isExpanded, setIsExpanded] = useState(false);
  const { cc } = ticket;
  const close = () => setIsEditing(false);
  // Spread into both the "Add recipients" and the edit button, so a blocked ticket disables
  // whichever is on screen. An empty message means editing is allowed, and becomes `undefined` so
  // that no blank tooltip text is passed.
  const opener = {
    disabled: Boolean(blockedMessage),
    tooltipContent: blockedMessage || undefined,
    onClick: () => setIsEditing(true),
  };
  return (
    <>
      <DraggableDetailsCard label="Other recipients">
        {cc.length === 0 ? (
          <div className={styles.stack}>
            <span className={styles.secondary}>Reach multiple recipients with your message.</span>
            <div className={styles.buttons}>
              <Button {...opener} kind="secondary" size="xs">
                Add recipients
              </Button>
            </div>
          </div>
        ) : (
          <>
            <div className={styles.caption}>
              Additional ticket recipients
              <Button
                {...opener}
                kind="plain"
                size="xs"
                icon={Edit}
                aria-label="Edit recipients"
                data-testid="edit-recipients-button"
              />
            </div>
            {(isExpanded ? cc : cc.slice(0, COLLAPSED_COUNT)).map(({ email, name }) => (
              <CardRow key={email} icon={EmailLetter}>
                <CutText text={name ? `${name} (${email})` : email} />
              </CardRow>
            ))}
            {cc.length > COLLAPSED_COUNT && (
              <Button kind="link" size="2xs" aria-expanded={isExpanded} onClick={() => setIsExpanded(!isExpanded)}>
                {isExpanded ? "Hide" : "Show more"}
              </Button>
            )}
          </>
        )}
      </DraggableDetailsCard>
      {isEditing && (
        <LazyDialog onClose={close}>
          <OtherRecipientsModal ticket={ticket} onClose={close} />
        </LazyDialog>
      )}
    </>
  );
}
