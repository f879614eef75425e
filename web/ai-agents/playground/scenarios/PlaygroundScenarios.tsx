/*
 * Shows the pane for choosing a test question, with one tab for suggested questions and one for
 * knowledge gaps. Both tabs get the same props and report a choice to one function here, which
 * sends the question through the chat widget with the tab's source. While the widget is busy, the
 * rows are disabled. A wide window puts the pane into a resizable panel whose width is remembered;
 * a narrow one shows the bare content and hides it when another pane has its turn.
 */
import { type Ref, useEffect, useRef, useState } from "react";
import type { ViewSizeType } from "@/design-system/app-frame/app-frame-context";
import { Button } from "@/design-system/button/Button";
import { detailsColumnWidths } from "@/design-system/details-column/details-column-context";
import { ResizablePanel } from "@/design-system/details-column/ResizablePanel";
import { Heading } from "@/design-system/heading/Heading";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import { usePersistedPanelWidth } from "@/routing/details-column/use-persisted-panel-width";
import { useAiAgentChatWidget } from "../../test-chat/AiAgentChatWidgetProvider";
import { MAX_NARROW_WIDTH } from "../playground-widths";
import { PlaygroundGapsScenarios } from "./PlaygroundGapsScenarios";
import styles from "./PlaygroundScenarios.module.css";
import { PlaygroundSuggestedScenarios } from "./PlaygroundSuggestedScenarios";

/**
 * The keys serve as button ids and as tab state, and their order is the order of the buttons. The
 * source goes along with each message sent from that tab.
 */
const TABS = {
  suggested: { label: "Suggested", source: "suggested_knowledge", Content: PlaygroundSuggestedScenarios },
  gaps: { label: "Knowledge gaps", source: "suggested_gaps", Content: PlaygroundGapsScenarios },
};
export type ScenarioTab = keyof typeof TABS;

/**
 * Used for both the saved width and the panel itself, so the two have to share this one value.
 */
const PANEL_ID = "playground-scenarios";
/** The chat and the strip of icons beside it. */
const RESERVED_WIDTH = 440;

interface PlaygroundScenariosProps {
  agentId: string;
  /**
   * Read on the first render only; a later change doesn't switch the tab.
   */
  initialSelectedTab?: ScenarioTab;
  /**
   * In a narrow window this makes the pane inert, so it can't be focused or clicked while the
   * details are open.
   */
  isDetailsPanelExpanded: boolean;
  /** In a narrow window, which shows one pane at a time. */
  isVisibleOnMobile?: boolean;
  /**
   * Called before a question is sent. In a narrow window its presence also adds the close button.
   */
  onShowChat?: () => void;
  /** Absent until the layout has been measured. */
  viewSize?: ViewSizeType;
  ref?: Ref<HTMLElement>;
}

/** Questions to test the agent with: suggested ones, and those that it couldn't answer to customers. */
export function PlaygroundScenarios({
  agentId,
  initialSelectedTab = "suggested",
  isDetailsPanelExpanded,
  isVisibleOnMobile = true,
  onShowChat,
  viewSize,
  ref,
}: PlaygroundScenariosProps) {
  const isNarrow = useWindowResize(MAX_NARROW_WIDTH);
  const { isBusy, sendCustomerMessage } = useAiAgentChatWidget();
  // Kept above the tab content, so the chosen tab survives when crossing the narrow width mounts
  // that content anew.
  const [tab, setTab] = useState(initialSelectedTab);
  const persisted = usePersistedPanelWidth({ panelId: PANEL_ID, baseReservedWidth: RESERVED_WIDTH });
  // Keeps the panel from animating to its first measured width. Without a viewSize the default is
  // that of "max"; when the size arrives, that render still reads false, and the effect sets the
  // flag afterwards. Renders from then on may animate. A ref is enough, as setting it needs no
  // render of its own.
  const wasMeasured = useRef(false);
  useEffect(() => {
    if (viewSize) wasMeasured.current = true;
  }, [viewSize]);
  const { Content, source } = TABS[tab];

  // The rows already drop their clicks while disabled; this check covers a call that still gets
  // through. The chat is brought into view first, so the question appears in a visible pane.
  function choose(question: string): void {
    if (isBusy) return;
    onShowChat?.();
    sendCustomerMessage(question, source);
  }

  // Shared by both layouts. The key on the tab content gives each tab a fresh mount, so neither
  // inherits state from the other.
  const content = (
    <div className={styles.scenarios}>
      <div className={styles.scenarios__header}>
        <Heading as="h2" size="xs">
          Choose testing scenario
        </Heading>
        {isNarrow && onShowChat && (
          <Button kind="plain" size="sm" icon={Close} aria-label="Close scenarios" onClick={onShowChat} />
        )}
      </div>
      <Text as="p" size="sm" className={styles.scenarios__description}>
        Start with a suggested question, view and improve knowledge gaps, or write your own message.
      </Text>
      <SegmentedControl
        fullWidth
        size="sm"
        aria-label="Scenarios"
        buttons={Object.entries(TABS).map(([id, { label }]) => ({ id, label }))}
        currentId={tab}
        onButtonClick={(id) => setTab(id as ScenarioTab)}
      />
      <Content key={tab} agentId={agentId} disabled={isBusy} onScenarioSelect={choose} />
    </div>
  );
  // The hidden attribute depends on the narrow width too, so a wide window shows the pane whatever
  // isVisibleOnMobile says. In the panel's config the persisted values are spread last and win
  // over the defaults above them.
  return (
    <section
      ref={ref}
      aria-label="Testing scenarios"
      className={styles.pane}
      hidden={isNarrow && !isVisibleOnMobile}
      inert={isNarrow && isDetailsPanelExpanded}
    >
      {isNarrow ? (
        content
      ) : (
        <ResizablePanel
          config={{
            panelId: PANEL_ID,
            handlePosition: "right",
            defaultWidth: detailsColumnWidths[viewSize ?? "max"],
            minWidth: 310,
            maxWidth: 480,
            ...persisted,
          }}
          shouldAnimate={wasMeasured.current}
        >
          {content}
        </ResizablePanel>
      )}
    </section>
  );
}
