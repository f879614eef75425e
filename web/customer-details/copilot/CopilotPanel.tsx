import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router";
import { copilotHistoryQuery } from "@/services/copilot/copilot-chat";
import type { CopilotEntity } from "@/services/copilot/copilot-chat.types";
import { useCopilotContext, useCopilotStore } from "@/stores/copilot";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import styles from "./Copilot.module.css";
import { CopilotChatFeed } from "./CopilotChatFeed";
import { CopilotEmptyState } from "./CopilotEmptyState";
import { CopilotMessageBox } from "./CopilotMessageBox";
import { askQueuedQuestion } from "./copilot-conversation";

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
  return (
    <section aria-label="Copilot" className={styles.panel}>
      {isEmpty ? (
        <div className={styles.scroller}>{isInitializing ? <DetailsSkeleton /> : <CopilotEmptyState />}</div>
      ) : (
        <CopilotChatFeed contextId={contextId} />
      )}
      <CopilotMessageBox {...entity} showSuggestions={isEmpty && !isInitializing} />
    </section>
  );
}
