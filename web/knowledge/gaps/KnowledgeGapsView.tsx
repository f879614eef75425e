/*
 * Shows the list of one tab and slides in a panel for the selected question. Clicks, Escape and
 * the panel's own close button first pass a guard that can ask about unsaved text, and then change
 * the selection. An effect follows the list: whenever it or the selection changes, the panel gets
 * the newest version of its question or moves on to another. The selection and the panel's content
 * are separate states, so that the content can outlast the selection while the panel slides out.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useEscapeToClose } from "@/design-system/discard-overlay/use-escape-to-close";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import type { KnowledgeGapsTab } from "@/services/ai-agents/agents/ai-agent-links";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import type { SortOrder } from "@/services/knowledge/questions/questions.types";
import { ViewOnlyAlert } from "../ViewOnlyAlert";
import { type AnswerGuard, AnswerGuardContext } from "./answer-guard";
import { type GapsSort, KnowledgeGapsTable } from "./KnowledgeGapsTable";
import { KnowledgeGapsTableSkeleton } from "./KnowledgeGapsTableSkeleton";
import { KnowledgeGapsTabs } from "./KnowledgeGapsTabs";
import styles from "./KnowledgeGapsView.module.css";

/** As long as the panel takes to slide out. */
const CLOSE_DELAY = 250;

interface KnowledgeGapsViewProps {
  activeTab: KnowledgeGapsTab;
  needsAnswerCount?: number;
  items: KnowledgeGapQuestion[];
  emptyState: ReactNode;
  /**
   * The close function that it receives goes through the guard, so the panel needn't check for
   * unsaved text itself.
   */
  renderPanel: (item: KnowledgeGapQuestion, close: () => void) => ReactNode;
  isLoading?: boolean;
  isError?: boolean;
  isFetchingNextPage?: boolean;
  isFetchNextPageError?: boolean;
  onEndReached?: () => void;
  onRetry?: () => void;
  sortConfig?: GapsSort;
  onSort?: (sort: { direction: SortOrder }) => void;
  /** The question that is open at first, as soon as the list has it. */
  initialSelectedId?: string;
}

/** The questions of one tab, beside a panel for the selected one. */
export function KnowledgeGapsView({
  activeTab,
  needsAnswerCount,
  items,
  emptyState,
  renderPanel,
  isLoading = false,
  isError = false,
  onRetry,
  initialSelectedId,
  ...table
}: KnowledgeGapsViewProps) {
  // Decides which row is highlighted and whether the panel is open.
  const [selectedId, setSelectedId] = useState<string | null>(null);
  // What the panel renders. After closing it stays for CLOSE_DELAY, or the panel would go blank
  // while still sliding.
  const [panelItem, setPanelItem] = useState<KnowledgeGapQuestion | null>(null);
  const closeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Shared with the panel through context. While it is null there is nothing to ask, and leaving
  // goes ahead at once.
  const guard = useRef<AnswerGuard>(null);
  // Makes the initial selection happen once. Otherwise closing that question would run the effect
  // and open it again.
  const isInitialSelected = useRef(false);

  function select(item: KnowledgeGapQuestion) {
    // Another question that the user has opened by then stays open.
    isInitialSelected.current = true;
    // Stops a pending close. If a question is opened 100 ms after another was closed, the old
    // timer would otherwise empty the panel 150 ms later.
    clearTimeout(closeTimer.current);
    setSelectedId(item.id);
    setPanelItem(item);
  }

  // Closes without asking. User actions go through requestClose, while the effect below calls this
  // directly after checking for changes itself.
  function close() {
    setSelectedId(null);
    clearTimeout(closeTimer.current);
    closeTimer.current = setTimeout(() => setPanelItem(null), CLOSE_DELAY);
  }

  /** Asks before an unsaved answer is lost. */
  const leave = (next: () => void) => (guard.current ? guard.current.ask(next) : next());
  const requestClose = () => leave(close);
  // Clears the timer on unmount, so it doesn't set state afterwards.
  useEffect(() => () => clearTimeout(closeTimer.current), []);
  useEscapeToClose({ isEnabled: selectedId !== null, onClose: requestClose });

  // An effect event sees the latest props and state without making them dependencies. Take "b" as
  // selected and a new list of "a" and "c": the panel moves on to "a". With an empty list it
  // closes, and with unsaved text it stays on "b". Selecting runs the effect once more, which then
  // finds the question and settles.
  const followList = useEffectEvent(() => {
    // If the list doesn't hold the initial question yet, the code goes on below and tries again
    // when the list next changes.
    if (!isInitialSelected.current && initialSelectedId !== undefined) {
      const initial = items.find(({ id }) => id === initialSelectedId);
      if (initial) {
        select(initial);
        return;
      }
    }
    if (selectedId === null) return;
    const current = items.find(({ id }) => id === selectedId);
    // Takes over the fresh object, so the panel shows changes to its question after a refetch.
    if (current) setPanelItem(current);
    // An answer that is being written keeps its question, wherever that has gone.
    else if (guard.current?.hasChanges()) return;
    else if (items[0]) select(items[0]);
    else close();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs whenever the list or the selection changes.
  useEffect(() => followList(), [items, selectedId]);

  function renderList() {
    // Rows win over loading and errors, so a refetch or its failure doesn't take away a list that
    // is already there. A click on the selected row does nothing, which avoids a needless question
    // about unsaved text.
    if (items.length > 0)
      return (
        <KnowledgeGapsTable
          {...table}
          items={items}
          tab={activeTab}
          selectedId={selectedId}
          onSelect={(item) => item.id !== selectedId && leave(() => select(item))}
        />
      );
    if (isLoading) return <KnowledgeGapsTableSkeleton />;
    // Reached with no rows, no loading and no error, so the list really is empty.
    if (!isError) return emptyState;
    return (
      <EmptyState
        centered
        icon={<Icon source={AlertCircle} />}
        title="Couldn't load questions"
        description="Something went wrong while loading this list. Please try again."
        actions={onRetry && <Button onClick={onRetry}>Try again</Button>}
      />
    );
  }

  // While closed, the panel is inert and can't take focus or clicks, even though its content is
  // still there for a moment. The data attribute is set only while it is open. The surrounding
  // overlay looks for it to leave Escape to the panel.
  const isOpen = selectedId !== null;
  return (
    <div className={styles.view}>
      <div className={styles.list}>
        <ViewOnlyAlert message="You can view knowledge gaps but only admins can add or edit them." />
        <KnowledgeGapsTabs activeTab={activeTab} needsAnswerCount={needsAnswerCount} />
        {renderList()}
      </div>
      <aside
        aria-label="Question"
        inert={!isOpen}
        className={classNames(styles.aside, isOpen && styles["aside--open"])}
        {...(isOpen && { "data-missing-answers-question-editor": "" })}
      >
        <div className={styles.aside__content}>
          <AnswerGuardContext value={guard}>{panelItem && renderPanel(panelItem, requestClose)}</AnswerGuardContext>
        </div>
      </aside>
    </div>
  );
}
