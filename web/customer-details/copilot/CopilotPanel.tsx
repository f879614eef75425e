/*
 * Shows one Copilot thread with its message box and sets its questions going. Asking only puts a
 * question into the store's queue; the queue consumer notices it there and has `askQueuedQuestion`
 * send it when no answer is streaming. Questions queued by other components for the same context
 * take the same route. An empty thread meanwhile fetches its stored history, and the feed takes
 * over as soon as the thread has an event.
 */
import { Suspense, useEffect, useEffectEvent, useRef } from "react";
import { useLocation } from "react-router";
import { keepText } from "@/design-system/focus/typing";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { copilotHistoryQuery } from "@/services/copilot/copilot-chat";
import type { CopilotEntity } from "@/services/copilot/copilot-chat.types";
import { DetailsError, DetailsSkeleton } from "../panel/DetailsPlaceholders";
import styles from "./Copilot.module.css";
import { CopilotEmptyState } from "./CopilotEmptyState";
import { CopilotMessageBox } from "./CopilotMessageBox";
import { askQueuedQuestion, queueQuestion } from "./copilot-conversation";
import { useCopilotContext, useCopilotStore } from "./copilot-store";

const CopilotChatFeed = lazyWhenOnline(async () => (await import("./CopilotChatFeed")).CopilotChatFeed);

/** Loads the stored conversation into an empty thread. A question that is asked sooner does so by itself. */
function useCopilotContextInitializer(contextId: string, isEmpty: boolean) {
  const { data: history, isFetching, isError, refetch } = copilotHistoryQuery.useQuery(contextId, { enabled: isEmpty });
  useEffect(() => {
    const { getContext, initializeContext } = useCopilotStore.getState();
    if (history && getContext(contextId).events.allIds.length === 0) initializeContext(contextId, history);
  }, [contextId, history]);
  // A history with entries counts as initializing until the effect has written it to the store, or
  // the empty state would flash up in between. An empty history ends the wait at once. During a
  // retry `isFetching` brings the skeleton back in place of the error.
  const isInitializing = history ? history.length > 0 : isFetching;
  return { isInitializing, hasFailed: isError && !isFetching, retry: () => void refetch() };
}

function useCopilotQueueConsumer(entity: CopilotEntity): void {
  const { pathname } = useLocation();
  // Turns false as the question is taken and streaming starts, so a question triggers the effect
  // once.
  const isDue = useCopilotContext(entity.contextId, (context) => context.eventQueue.length > 0 && !context.isStreaming);
  // An effect event sees the latest entity and path without being a dependency, so navigating
  // doesn't ask anything by itself.
  const ask = useEffectEvent(() => void askQueuedQuestion(entity, pathname));
  useEffect(() => {
    if (isDue) ask();
  }, [isDue]);
}

/** One Copilot thread and its message box. Key it by the context. */
export function CopilotPanel(entity: CopilotEntity) {
  const { contextId } = entity;
  const isEmpty = useCopilotContext(contextId, ({ events }) => events.allIds.length === 0);
  const { isInitializing, hasFailed, retry } = useCopilotContextInitializer(contextId, isEmpty);
  useCopilotQueueConsumer(entity);
  const panel = useRef<HTMLElement>(null);
  // The draft is read from the store at unmount, since a value captured at mount would be out of
  // date by then.
  useMountEffect(() => {
    const goOnWithText = keepText(panel.current);
    return () => {
      // The rest of a question that is half written isn't for the customer.
      if (!useCopilotStore.getState().getContext(contextId).draft) goOnWithText();
    };
  });

  function ask(question: string): void {
    queueQuestion(contextId, question);
    // A suggestion and "Retry" disappear once used, and "Ask" is disabled: each would drop the focus.
    panel.current?.querySelector("textarea")?.focus();
  }

  return (
    <section ref={panel} aria-label="Copilot" className={styles.panel}>
      {isEmpty ? (
        <div className={styles.scroller}>
          {isInitializing && <DetailsSkeleton />}
          {hasFailed && <DetailsError message="Couldn't load this conversation." onRetry={retry} />}
          {!isInitializing && !hasFailed && <CopilotEmptyState />}
        </div>
      ) : (
        <Suspense fallback={<DetailsSkeleton />}>
          <CopilotChatFeed contextId={contextId} onRetry={ask} />
        </Suspense>
      )}
      <CopilotMessageBox {...entity} showSuggestions={isEmpty && !isInitializing && !hasFailed} onAsk={ask} />
    </section>
  );
}
