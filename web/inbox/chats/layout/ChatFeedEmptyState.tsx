import type { ReactNode } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Chats } from "@/icons/lib/Chats";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import styles from "./ChatFeedEmptyState.module.css";
import { getEmptyStateTitle, getEmptyStateVariant } from "./empty-state-title";

interface ChatFeedEmptyStateProps {
  headerComponent: ReactNode;
  view: ChatViewType;
}

/** Shown when a view has no chats. */
export function ChatFeedEmptyState({ headerComponent, view }: ChatFeedEmptyStateProps) {
  return (
    <div className={styles.container}>
      {headerComponent}
      <div className={styles.state}>
        <EmptyState
          icon={<Icon source={Chats} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          title={getEmptyStateTitle(getEmptyStateVariant(view))}
        />
      </div>
    </div>
  );
}
