import { type ReactNode, useMemo } from "react";
import { useNavigate } from "react-router";
import { AppEvent } from "@/foundation/events/event-bus";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { DocumentTitleUnreadBadge } from "@/inbox/navigation/DocumentTitleUnreadBadge";
import { useInboxNavigationBadges } from "@/inbox/navigation/use-inbox-navigation-badges";
import { startAgentChatSession } from "@/services/push/start-agent-chat-session";
import { RootAppFrame } from "../frame/RootAppFrame";
import { EventBusListenerProvider, type EventListener } from "./EventBusListenerProvider";

function usePageEvents(): EventListener[] {
  const navigate = useNavigate();
  return useMemo(
    () => [
      { event: AppEvent.AUTH.UNAUTHORIZED, handler: () => navigate("/auth/error") },
      { event: AppEvent.NAVIGATION.NAVIGATE, handler: ({ path }) => navigate(path) },
    ],
    [navigate],
  );
}

function InboxNotices() {
  useInboxNavigationBadges();
  return <DocumentTitleUnreadBadge />;
}

/** What lives for as long as somebody is signed in: the live connection, the page's events and the frame. */
export function SignedInRoot({ children }: { children: ReactNode }) {
  useMountEffect(startAgentChatSession);
  return (
    <EventBusListenerProvider listeners={usePageEvents()}>
      <RootAppFrame>{children}</RootAppFrame>
      <InboxNotices />
    </EventBusListenerProvider>
  );
}
