import { type ReactNode, useRef, useState } from "react";
import { BubbleEmoji } from "@/conversation/BubbleEmoji";
import { Button } from "@/design-system/button/Button";
import { isClicked } from "@/design-system/focus/go-on-to-field";
import { Popover } from "@/design-system/popover/Popover";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { logError } from "@/foundation/observability/log-error";
import { Emoji } from "@/icons/lib/Emoji";
import styles from "./Reactions.module.css";
import type { ReactionState } from "./use-message-reaction";

const REACTIONS = ["👍", "❤️", "😂", "😮", "😢", "🙏"];

interface ReactionPickerProps extends ReactionState {
  renderTrigger: (isOpen: boolean) => ReactNode;
}

function ReactionPicker({ reaction, addMessageReaction, renderTrigger }: ReactionPickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const triggerRef = useRef<HTMLDivElement>(null);

  async function choose(emoji: string): Promise<void> {
    setIsOpen(false);
    // The trigger may disappear with the change, so the keyboard goes on from the message.
    if (!isClicked()) triggerRef.current?.closest("[data-align]")?.querySelector("article")?.focus();
    try {
      await addMessageReaction(emoji === reaction ? undefined : emoji);
    } catch (error) {
      logError("Failed to change a message reaction:", error);
      setIsOpen(true);
      showToast({ kind: "error", content: "Error adding message reaction" });
    }
  }

  return (
    <Popover
      portal
      placement="top"
      ariaLabel="Reactions"
      isVisible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      className={styles.popover}
      triggerRenderer={<div ref={triggerRef}>{renderTrigger(isOpen)}</div>}
    >
      <div className={styles.picker} data-testid="reaction-picker">
        {REACTIONS.map((emoji) => (
          <Button
            key={emoji}
            kind="plain"
            size="sm"
            className={styles.emoji}
            aria-pressed={emoji === reaction}
            onClick={() => choose(emoji)}
          >
            {emoji}
          </Button>
        ))}
      </div>
    </Popover>
  );
}

export function AddReactionButton(state: ReactionState) {
  return (
    <ReactionPicker
      {...state}
      renderTrigger={(isOpen) => (
        <Button
          kind="plain"
          size="xs"
          icon={Emoji}
          aria-label="Add reaction"
          aria-expanded={isOpen}
          tooltipContent="Add reaction"
          tooltipProps={{ kind: "invert", placement: "top", hoverOnDelay: 800 }}
        />
      )}
    />
  );
}

export function ReactionBadge(state: ReactionState) {
  if (state.readOnly) return <BubbleEmoji>{state.reaction}</BubbleEmoji>;
  return (
    <ReactionPicker
      {...state}
      // The popover handles the click as it bubbles.
      renderTrigger={(isOpen) => (
        <BubbleEmoji aria-expanded={isOpen} onClick={noop}>
          {state.reaction}
        </BubbleEmoji>
      )}
    />
  );
}
