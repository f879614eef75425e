/*
 * Wraps the chat preview with a notice above it and, in a narrow window, a toolbar that leads to
 * the other two panes. The parent owns which pane is visible; this component only hides or
 * disables itself accordingly and restores focus when the details close.
 */
import { type ReactNode, useEffect, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { List } from "@/icons/lib/List";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";
import { ChatPreview } from "../test-chat/ChatPreview";
import styles from "./AiAgentPlayground.module.css";
import { MAX_NARROW_WIDTH } from "./playground-widths";

/**
 * Counted in characters and passed to the input of the preview.
 */
const MAX_MESSAGE_LENGTH = 2000;

interface PlaygroundChatProps {
  isDetailsPanelExpanded: boolean;
  /** In a narrow window, which shows one pane at a time. */
  isVisibleOnMobile: boolean;
  onShowDetails: () => void;
  onShowScenarios: () => void;
  /** Above the chat. */
  notice?: ReactNode;
}

/** The test chat. In a narrow window it also leads to the other panes. */
export function PlaygroundChat({
  isDetailsPanelExpanded,
  isVisibleOnMobile,
  onShowDetails,
  onShowScenarios,
  notice,
}: PlaygroundChatProps) {
  // Both `hidden` and `inert` apply in a narrow window alone. The chat is hidden while the
  // scenarios are chosen, and inert while the details are expanded, so that focus can't move into
  // it.
  const isNarrow = useWindowResize(MAX_NARROW_WIDTH);
  const detailsButton = useRef<HTMLButtonElement>(null);
  // Holds the value of the previous effect run, which tells a closing from a pane that was closed
  // all along.
  const wasExpanded = useRef(isDetailsPanelExpanded);
  useEffect(() => {
    // Only a change from expanded to collapsed moves the focus, so mounting doesn't take it. The
    // effect runs after the section has lost `inert`, which would block focus. In a wide window
    // the button isn't rendered and nothing happens.
    if (wasExpanded.current && !isDetailsPanelExpanded) detailsButton.current?.focus({ preventScroll: true });
    // Must come after the check, which compares with the old value.
    wasExpanded.current = isDetailsPanelExpanded;
  }, [isDetailsPanelExpanded]);
  return (
    <section
      aria-label="Playground chat"
      className={styles.chat}
      hidden={isNarrow && !isVisibleOnMobile}
      inert={isNarrow && isDetailsPanelExpanded}
    >
      {isNarrow && (
        <div className={styles.chat__toolbar}>
          <Button kind="plain" size="sm" icon={List} onClick={onShowScenarios}>
            Scenarios
          </Button>
          <Button
            ref={detailsButton}
            kind="plain"
            size="sm"
            icon={TipsAndUpdates}
            aria-label="Answer details"
            tooltipContent="Answer details"
            onClick={onShowDetails}
          />
        </div>
      )}
      {notice}
      <div className={styles.chat__preview}>
        <ChatPreview frameVariant="outlined" textInputMaxLength={MAX_MESSAGE_LENGTH} />
      </div>
    </section>
  );
}
