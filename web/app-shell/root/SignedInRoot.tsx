import type { ReactNode } from "react";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { DocumentTitleUnreadBadge } from "@/inbox/navigation/DocumentTitleUnreadBadge";
import { useInboxNavigationBadges } from "@/inbox/navigation/use-inbox-navigation-badges";
import { startAgentChatSession } from "@/services/push/start-agent-chat-session";
import { RootAppFrame } from "../frame/RootAppFrame";
import { DesktopBridgeSync } from "./DesktopBridgeSync";

function InboxNotices() {
  useInboxNavigationBadges();
  return <DocumentTitleUnreadBadge />;
}

/** What lives for as long as somebody is signed in: the live connection, the page's events and the frame. */
export function SignedInRoot({ children }: { children: ReactNode }) {
  useMountEffect(startAgentChatSession);
  return (
    <DesktopBridgeSync>
      <RootAppFrame>{children}</RootAppFrame>
      <InboxNotices />
    </DesktopBridgeSync>
  );
}
