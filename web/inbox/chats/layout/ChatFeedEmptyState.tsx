/*
 * Fills the chat area with the caller's header above a message for the empty view, whose code
 * comes through a dynamic import. The boundary wraps only the message, so the header stays in
 * place whatever happens to that import.
 */
import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import styles from "./ChatFeedEmptyState.module.css";
import type { EmptyStateView } from "./empty-state-title";

const EmptyViewMessage = lazyWithRetry(async () => (await import("./EmptyViewMessage")).EmptyViewMessage);

interface ChatFeedEmptyStateProps {
  headerComponent: ReactNode;
  view: EmptyStateView;
}

/** Shown when a view has no chats. */
export function ChatFeedEmptyState({ headerComponent, view }: ChatFeedEmptyStateProps) {
  return (
    <div className={styles.container} data-testid="archived-section-empty-state">
      {headerComponent}
      <div className={styles.state}>
        <ContentBoundary>
          <EmptyViewMessage view={view} />
        </ContentBoundary>
      </div>
    </div>
  );
}
