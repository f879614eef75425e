import { useEffect, useEffectEvent, useRef } from "react";
import { useLocation } from "react-router";
import { copilotHistoryQuery } from "@/services/copilot/copilot-chat";
import type { CopilotEntity } from "@/services/copilot/copilot-chat.types";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import styles from "./Copilot.module.css";
import { CopilotChatFeed } from "./CopilotChatFeed";
import { CopilotEmptyState } from "./CopilotEmptyState";
import { CopilotMessageBox } from "./CopilotMessageBox";
import { askQueuedQuestion, queueQuestion } from "./copilot-conversation";
import { useCopilotContext, useCopilotStore } from "./copilot-store";

/** Loads the stored conversation into an empty thread. Returns whether it is still loading. */
function useCopilotContextInitializer(contextId: string, isEmpty: boolean): boolean {
  const { data: history, isLoading } = copilotHistoryQuery.useQuery(contextId, { enabled: isEmpty });
  useEffect(() => {
    if (history) useCopilotStore.getState().initializeContext(contextId, history);
  }, [contextId, history]);
  return isEmpty && (isLoading || Boolean(history?.length));
}

function useCopilotQueueConsumer(entity: CopilotEntity): void {
  const { pathname } = useLocation();
  const isDue = useCopilotContext(entity.contextId, (context) => context.eventQueue.length > 0 && !context.isStreaming);
  const ask = useEffectEvent(() => void askQueuedQuestion(entity, pathname));
  useEffect(() => {
    if (isDue) ask();
  }, [isDue]);
}

/** One Copilot thread and its message box. Key it by the context. */
export function CopilotPanel(entity: CopilotEntity) {
  const { contextId } = entity;
  const isEmpty = useCopilotContext(contextId, ({ events }) => events.allIds.length === 0);
  const isInitializing = useCopilotContextInitializer(contextId, isEmpty);
  useCopilotQueueConsumer(entity);
  const panel = useRef<HTMLElement>(null);

  function ask(question: string): void {
    queueQuestion(contextId, question);
    // A suggestion and "Retry" disappear once used, and "Ask" is disabled: each would drop the focus.
    panel.current?.querySelector("textarea")?.focus();
  }

  return (
    <section ref={panel} aria-label="Copilot" className={styles.panel}>
      {isEmpty ? (
        <div className={styles.scroller}>{isInitializing ? <DetailsSkeleton /> : <CopilotEmptyState />}</div>
      ) : (
        <CopilotChatFeed contextId={contextId} onRetry={ask} />
      )}
      <CopilotMessageBox {...entity} showSuggestions={isEmpty && !isInitializing} onAsk={ask} />
    </section>
  );
}
