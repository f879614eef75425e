/*
 * Shows the agents present on a ticket as a stack of small avatars. The presence hook supplies one
 * list for both the avatars and the accessible label, so the label also names those that the stack
 * leaves out.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { AvatarStack, type AvatarStackItem } from "@/design-system/avatar-stack/AvatarStack";
import { useTicketPresence } from "@/services/fernholt/tickets/use-ticket-presence";
import { toAvatar } from "../person-avatar";
import styles from "./TicketFeedHeader.module.css";

/**
 * The stack runs in individual mode, so this is called for one item at a time: a single avatar, or
 * the item that stands for the hidden ones.
 */
function renderTooltip(item: AvatarStackItem) {
  if (item.type === "avatar") {
    return (
      <>
        <b>{item.avatar.text}</b> viewing
      </>
    );
  }
  return (
    <div className={styles.viewers}>
      <b>Also viewing:</b>
      {item.hiddenAvatars.map((avatar) => (
        <div key={avatar.text} className={styles["tooltip-row"]}>
          <Avatar {...avatar} size="3xs" />
          {avatar.text}
        </div>
      ))}
    </div>
  );
}

/** The teammates who have the ticket open. */
export function TicketPresenceStack({ ticketID }: { ticketID: string }) {
  const { presenceAgents, hasPresence } = useTicketPresence(ticketID);
  // Without this an empty stack would still announce "Also viewing:" with no names.
  if (!hasPresence) return null;
  return (
    <AvatarStack
      aria-label={`Also viewing: ${presenceAgents.map(({ agent }) => agent.name).join(", ")}`}
      avatars={presenceAgents.map(({ agent }) => toAvatar(agent))}
      maxVisible={3}
      size="xs"
      tooltip
      tooltipMode="individual"
      tooltipProps={{ placement: "bottom", focusableTrigger: true }}
      tooltipContent={renderTooltip}
    />
  );
}
