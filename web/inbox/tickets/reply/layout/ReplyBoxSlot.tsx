import { type ReactNode, useEffect } from "react";
import { classNames } from "@/design-system/class-names";
import { useHasPainted } from "@/foundation/react/use-value-after-paint";
import frameStyles from "../TicketComposerBody.module.css";
import styles from "../TicketReplyBox.module.css";
import { useTicketComposerLayout } from "./TicketComposerLayoutProvider";

/** Of the composer that was shown last, which the next ticket's usually equals. Begins with that of an empty one. */
let lastHeight = 145;

/** Holds the reply box's place until the first ticket's messages have been painted. */
export function ReplyBoxSlot({ children }: { children: ReactNode }) {
  const { messageBoxContainerHeight } = useTicketComposerLayout();
  useEffect(() => {
    if (messageBoxContainerHeight > 0) lastHeight = messageBoxContainerHeight;
  }, [messageBoxContainerHeight]);
  const hasPainted = useHasPainted();
  if (hasPainted) return children;
  return (
    <div className={styles.box}>
      <div className={classNames(frameStyles.frame, styles.composer)} style={{ height: lastHeight }} />
    </div>
  );
}
