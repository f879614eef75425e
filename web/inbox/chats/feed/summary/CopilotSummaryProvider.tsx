/*
 * Puts a thread's stored summary above whatever it wraps. The wrapper mounts an inner component if
 * `shouldDisplay` is set and `threadId` isn't empty, and that inner component runs the thread
 * query, so a hidden summary causes no query here. The children render in either case, outside the
 * boundary around the summary.
 */
import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { IconComponent } from "@/icons/icon-component";
import { threadQuery } from "@/services/agent-chat/threads/threads";

export const CopilotSummaryEvent = lazyWithRetry(
  async () => (await import("./CopilotSummaryEvent")).CopilotSummaryEvent,
);

interface CopilotSummaryProviderProps {
  chatId: string;
  /** The thread whose summary is shown; not necessarily the one that is wrapped. */
  threadId: string;
  shouldDisplay: boolean;
  icon: IconComponent;
  header: string;
  footerLabel?: string;
  children: ReactNode;
}

/** Shows a thread's summary, if it has one, above its children. */
export function CopilotSummaryProvider({ shouldDisplay, children, ...props }: CopilotSummaryProviderProps) {
  return (
    <>
      {shouldDisplay && props.threadId && <ThreadSummary {...props} />}
      {children}
    </>
  );
}

function ThreadSummary(props: Omit<CopilotSummaryProviderProps, "shouldDisplay" | "children">) {
  // Until the query has data this is undefined, so the children stand alone at first.
  const summary = threadQuery.useQuery({ chatId: props.chatId, threadId: props.threadId }).data?.summary;
  return (
    summary && (
      <ContentBoundary>
        <CopilotSummaryEvent {...props} summary={summary} />
      </ContentBoundary>
    )
  );
}
