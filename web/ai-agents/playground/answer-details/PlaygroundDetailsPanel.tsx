/*
 * Hosts the answer details in a resizable panel with a single item, and fits it to the window. The
 * parent holds both whether the panel is open and which answer is expanded, and changes are passed
 * up to it. In a narrow window the panel fills the page, is hidden when collapsed and takes the
 * focus when it opens. A pending answer counts only while the chat is busy, and that filtered
 * value serves both the content and the choice of an answer to expand.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type Ref, useEffect, useRef } from "react";
import { useViewSizeType } from "@/design-system/app-frame/app-frame-context";
import { classNames } from "@/design-system/class-names";
import { DetailsPanel } from "@/design-system/details-column/DetailsPanel";
import { detailsColumnWidths } from "@/design-system/details-column/details-column-context";
import { Icon } from "@/design-system/icon/Icon";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";
import { usePersistedPanelWidth } from "@/routing/details-column/use-persisted-panel-width";
import { useAiAgentChatWidget } from "../../test-chat/AiAgentChatWidgetProvider";
import { MAX_NARROW_WIDTH } from "../playground-widths";
import { PENDING_ANSWER } from "../use-playground-answers";
import styles from "./AnswerDetails.module.css";
import { PlaygroundAnswerDetails, type PlaygroundAnswerDetailsProps } from "./PlaygroundAnswerDetails";

const PANEL_ID = "playground-answer-details";
const ITEM = "answer-details";
/** The scenarios and the least of the chat. */
const RESERVED_WIDTH = 640;

interface PlaygroundDetailsPanelProps extends PlaygroundAnswerDetailsProps {
  isExpanded: boolean;
  /** It covers a part of the chat, which has too little room beside it. */
  isOverlay: boolean;
  onExpandedChange: (isExpanded: boolean) => void;
  ref?: Ref<HTMLElement>;
}

/** Why the agent answered as it did, beside the test chat or in place of it. */
export function PlaygroundDetailsPanel({
  isExpanded,
  isOverlay,
  onExpandedChange,
  ref,
  ...details
}: PlaygroundDetailsPanelProps) {
  // Read here but also passed on, since details is spread into the content.
  const { answers, pendingAnswer, expandedAnswerId, onExpandedAnswerIdChange } = details;
  const isNarrow = useWindowResize(MAX_NARROW_WIDTH);
  const { isBusy } = useAiAgentChatWidget();
  const viewSize = useViewSizeType();
  // Spread last into the resize config, so what it returns wins over defaults of the same name
  // there.
  const persisted = usePersistedPanelWidth({ panelId: PANEL_ID, baseReservedWidth: RESERVED_WIDTH });
  const paneRef = useRef<HTMLElement>(null);
  // The section needs two refs: the own one for moving the focus, and the one of the caller.
  const attach = useMergeRefs([paneRef, ref]);
  useEffect(() => {
    // In a narrow window the panel takes the place of the chat, so the focus has to move along. An
    // effect runs after the hidden attribute is gone, and a hidden element couldn't take the
    // focus. The section's tabIndex of -1 makes it focusable without adding a tab stop. This also
    // runs when the window becomes narrow while the panel is open.
    if (isNarrow && isExpanded) paneRef.current?.focus({ preventScroll: true });
  }, [isNarrow, isExpanded]);

  // Drops a pending answer that is still around after the chat has stopped being busy.
  const waiting = isBusy ? pendingAnswer : null;
  // The pending id counts as expanded only while there is such an answer. When the chat is idle,
  // waiting is null, so this is false and selecting the item expands the newest answer instead.
  const isAnyExpanded = expandedAnswerId === PENDING_ANSWER ? waiting !== null : expandedAnswerId !== null;
  // Relies on the answers being ordered from new to old. It is undefined for an empty list, and
  // then selecting the item expands nothing.
  const [newest] = answers;
  return (
    <section
      ref={attach}
      aria-label="Playground details"
      tabIndex={-1}
      hidden={isNarrow && !isExpanded}
      className={classNames(styles.pane, (isOverlay || isNarrow) && styles["pane--overlay"])}
    >
      <DetailsPanel
        items={[
          {
            key: ITEM,
            label: "Answer details",
            iconElement: <Icon source={TipsAndUpdates} />,
            showTooltip: true,
            // The filtered value has to follow the spread, which would otherwise put the
            // unfiltered pendingAnswer back.
            renderItem: () => <PlaygroundAnswerDetails {...details} pendingAnswer={waiting} />,
          },
        ]}
        selectedItem={ITEM}
        onItemSelect={() => !isAnyExpanded && newest && onExpandedAnswerIdChange(newest.responseId)}
        isExpanded={isExpanded}
        onExpand={() => onExpandedChange(true)}
        onCollapse={() => onExpandedChange(false)}
        onClose={() => onExpandedChange(false)}
        isFullPage={isNarrow}
        backLabel="Back to the chat"
        animateDefaultWidthChange
        resizeConfig={{
          panelId: PANEL_ID,
          handlePosition: "left",
          defaultWidth: detailsColumnWidths[viewSize],
          minWidth: 280,
          maxWidth: 600,
          ...persisted,
        }}
      />
    </section>
  );
}
