import { useEffect, useRef } from "react";
import { noop } from "@/foundation/async/noop";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { startTicketSession } from "@/services/fernholt/socket/start-ticket-session";
import { soundRepeater } from "@/services/notifications/sound-repeater";
import { PERMISSION_RULES } from "@/services/permissions/permission-rules";
import type { Permission } from "@/services/permissions/permissions";
import { followOwnAccess, refreshOwnRights } from "@/services/permissions/refresh-rights";
import { usePermissionInput } from "@/services/permissions/use-permission";
import { startAgentChatSession } from "@/services/push/start-agent-chat-session";

/** The session goes on when the access is suspended, since it also brings the news that the access is back. */
function useChatSession(hasAccess: boolean): void {
  const end = useRef(noop);
  useEffect(() => {
    // What waits for an answer can't be opened any more.
    if (!hasAccess) return soundRepeater().stop();
    end.current();
    end.current = startAgentChatSession();
  }, [hasAccess]);
  useMountEffect(() => () => end.current());
}

/** Connects the agent to the services that they have access to. That may come and go while the page is open. */
export function Connections() {
  const { input } = usePermissionInput().state;
  const mayUse = (permission: Permission) => input !== null && PERMISSION_RULES[permission](input);
  const [hasChats, hasTickets] = [mayUse("MessagingModuleAccess"), mayUse("TicketingModuleAccess")];
  useMountEffect(followOwnAccess);
  useChatSession(hasChats);
  useEffect(() => (hasTickets ? startTicketSession() : undefined), [hasTickets]);
  // No push reports new rights to a page that isn't connected.
  useRefreshOnFocus(() => input && !(hasChats && hasTickets) && refreshOwnRights());
  return null;
}
