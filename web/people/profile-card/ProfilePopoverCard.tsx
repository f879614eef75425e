import type { Placement } from "@floating-ui/react";
import { type ReactNode, useReducer } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { HoverPreview } from "@/design-system/hover-preview/HoverPreview";
import styles from "./ProfilePopoverCard.module.css";

/** Closes the card that is open; only one is at a time. */
let closeOpenCard: (() => void) | undefined;

interface ProfilePopoverCardProps {
  trigger: ReactNode;
  triggerLabel: string;
  /** Called only while the card is open. */
  children: (close: () => void) => ReactNode;
  placement?: Placement;
  /** Lays the trigger out inline with text. */
  isTriggerInline?: boolean;
  /** Names whose card it is: a change closes it. */
  resetKey?: string;
  isLoading?: boolean;
  onVisibilityChange?: (isVisible: boolean) => void;
}

function Content({ render }: { render: () => ReactNode }) {
  return render();
}

/** Shows a profile card while the mouse rests on a name or an avatar. Scrolling closes it. */
export function ProfilePopoverCard({
  trigger,
  triggerLabel,
  children,
  placement,
  isTriggerInline = false,
  resetKey,
  isLoading,
  onVisibilityChange,
}: ProfilePopoverCardProps) {
  const [closings, close] = useReducer((count: number) => count + 1, 0);
  return (
    <HoverPreview
      triggerRenderer={trigger}
      triggerProps={{
        role: "group",
        "aria-label": triggerLabel,
        className: isTriggerInline ? undefined : styles.trigger,
      }}
      aria-label={triggerLabel}
      placement={placement}
      offsetSize={8}
      flipOptions={{ padding: { top: 16 } }}
      closeSignal={`${closings} ${resetKey}`}
      isLoading={isLoading}
      className={styles.card}
      onOpen={() => {
        if (closeOpenCard !== close) closeOpenCard?.();
        closeOpenCard = close;
        onVisibilityChange?.(true);
      }}
      onClose={() => {
        if (closeOpenCard === close) closeOpenCard = undefined;
        onVisibilityChange?.(false);
      }}
    >
      <ContentBoundary>
        <Content render={() => children(close)} />
      </ContentBoundary>
    </HoverPreview>
  );
}
