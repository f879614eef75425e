/*
 * Shows a typing teammate as a provisional bubble, and adds a floating button while that bubble is
 * outside the visible part of the container. The bubble's DOM node is kept in state through a
 * callback ref, so its mounting re-renders the component and hands the node to the effect that
 * observes it. What the observer reports then decides whether the button is rendered.
 */
import { type RefObject, useEffect, useState } from "react";
import { MessageBubble } from "@/conversation/MessageBubble";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { TypingIndicator } from "@/conversation/TypingIndicator";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { useTicketPresence } from "@/services/fernholt/tickets/use-ticket-presence";
import { toAvatar } from "./person-avatar";
import styles from "./TicketTypingBubble.module.css";

type ContainerRef = RefObject<HTMLElement | null>;

function useTypingBubbleOutOfView(bubble: Element | null, containerRef: ContainerRef): boolean {
  const [isOutOfView, setIsOutOfView] = useState(false);
  useEffect(() => {
    // There is no node while nobody types, nor on the render that first creates the bubble.
    if (!bubble) return;
    // The observer also reports the state at the start.
    const observer = new IntersectionObserver((entries) => setIsOutOfView(!entries.at(-1)?.isIntersecting), {
      root: containerRef.current,
    });
    // The container ref is read when the effect runs. If it is null then, the observer measures
    // against the viewport.
    observer.observe(bubble);
    return () => {
      observer.disconnect();
      // The node goes away when typing stops. Without this reset, a true left by the last bubble
      // would show the button for the next one before its observer has reported.
      setIsOutOfView(false);
    };
  }, [bubble, containerRef]);
  return isOutOfView;
}

interface TicketTypingBubbleProps {
  ticketID: string;
  containerRef: ContainerRef;
  onScrollToEnd: () => void;
}

/** Shows that a teammate is writing: at the thread's end, or floating above it while the end is out of view. */
export function TicketTypingBubble({ ticketID, containerRef, onScrollToEnd }: TicketTypingBubbleProps) {
  // If several people type at once, the first in the presence list is shown.
  const agent = useTicketPresence(ticketID).presenceAgents.find(({ isTyping }) => isTyping)?.agent;
  // This is state because a change to a ref object would neither re-render nor restart the
  // observer.
  const [bubble, setBubble] = useState<Element | null>(null);
  const isOutOfView = useTypingBubbleOutOfView(bubble, containerRef);
  if (!agent) return null;
  return (
    <>
      <div ref={setBubble} data-testid="ticket-typing-bubble">
        <MessageBubbleGroup
          isProvisional
          align="right"
          name={agent.name}
          avatarNode={<Avatar size="sm" {...toAvatar(agent)} />}
        >
          <div className={styles.bubble}>
            <MessageBubble kind="agent" fullWidth disableHover>
              <div className={styles["typing-content"]}>
                <TypingIndicator />
                <em>Typing a message...</em>
              </div>
            </MessageBubble>
          </div>
        </MessageBubbleGroup>
      </div>
      {isOutOfView && (
        <div className={styles["floating-indicator"]}>
          <Button
            kind="secondary"
            size="sm"
            iconSlot={<Avatar size="xs" {...toAvatar(agent)} />}
            data-testid="ticket-typing-float"
            onClick={onScrollToEnd}
          >
            <b>{agent.name}</b> is typing...
          </Button>
        </div>
      )}
    </>
  );
}
