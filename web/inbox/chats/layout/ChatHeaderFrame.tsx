import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { useInboxMobile } from "../../narrow/inbox-mobile-context";
import styles from "./ChatHeader.module.css";
import { ChatHeaderSkeleton } from "./ChatHeaderSkeleton";

interface ChatHeaderFrameProps {
  /** Undefined until the chat is known. */
  title: string | undefined;
  actions: ReactNode;
}

/** The header of a chat. In a narrow window, it leads back to the list. */
export function ChatHeaderFrame({ title, actions }: ChatHeaderFrameProps) {
  const { isMobile, goToList } = useInboxMobile();
  return (
    <ContentHeader
      className={styles.header}
      leftNode={
        isMobile ? (
          <Button kind="plain" size="sm" icon={ArrowBack} aria-label="Back to list" onClick={goToList} />
        ) : undefined
      }
      title={
        title === undefined ? (
          <ChatHeaderSkeleton />
        ) : (
          // In a narrow window the list, which has the page's `h1`, is hidden.
          <ContentHeaderTitle as={isMobile ? "h1" : "h2"}>{title}</ContentHeaderTitle>
        )
      }
      rightNode={actions}
    />
  );
}
