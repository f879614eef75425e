import { type ReactNode, useEffect, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { useHasPainted, useValueAfterPaint } from "@/foundation/react/use-value-after-paint";
import frameStyles from "../TicketComposerBody.module.css";
import styles from "../TicketReplyBox.module.css";
import { useHasDraft } from "../use-ticket-draft";
import { useTicketComposerLayout } from "./TicketComposerLayoutProvider";

/** Of the composer that was shown last, which the next ticket's usually equals. Begins with that of an empty one. */
let lastHeight = 145;

interface ReplyBoxSlotProps {
  ticketID: string;
  children: (ticketID: string) => ReactNode;
}

/**
 * Holds the reply box's place until the ticket's messages have been painted. The box of the previous ticket stays until
 * then, out of reach, unless it shows a draft.
 */
export function ReplyBoxSlot({ ticketID, children }: ReplyBoxSlotProps) {
  const { messageBoxContainerHeight } = useTicketComposerLayout();
  useEffect(() => {
    if (messageBoxContainerHeight > 0) lastHeight = messageBoxContainerHeight;
  }, [messageBoxContainerHeight]);
  const hasPainted = useHasPainted();
  const painted = useValueAfterPaint(useMemo(() => ({ ticketID }), [ticketID]));
  const hasDraft = useHasDraft(painted.ticketID);
  const isWaiting = painted.ticketID !== ticketID;
  if (hasPainted && !(isWaiting && hasDraft)) {
    return (
      <div style={{ display: "contents" }} inert={isWaiting} aria-hidden={isWaiting || undefined}>
        {children(painted.ticketID)}
      </div>
    );
  }
  return (
    <div className={styles.box}>
      <div className={classNames(frameStyles.frame, styles.composer)} style={{ height: lastHeight }} />
    </div>
  );
}
