import { replace } from "react-router";
import { noop } from "@/foundation/async/noop";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { BASENAME } from "@/foundation/links/strip-basename";
import { authService } from "@/services/auth/auth.instance";
import { AuthMode } from "@/services/auth/auth.types";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { isActiveDesktopAppUserCached } from "@/services/desktop-app/is-active-desktop-app-user";
import { getMobilePlatform } from "@/services/desktop-app/platforms";
import { endTicketNotifications } from "@/services/notifications/ticket-subscription";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { CHAT_APPLICATION_LOGIN, LOGGED_OUT_PATH } from "./paths";

/** The legacy desktop client shows this page while quitting, and handles its chats itself. */
const CHAT_CLIENT = /QuintaroSmartClient/i;

function forgetScreens(): void {
  const { clearInboxSearchPaths, resetDetailsPanelExpanded } = useInboxNavigationStore.getState();
  clearInboxSearchPaths();
  resetDetailsPanelExpanded();
  const { clearViewSessionState, clearLastSelectedTicketIds } = useInboxTicketsStore.getState();
  clearViewSessionState();
  clearLastSelectedTicketIds();
  useSectionNavigationStore.getState().reset();
}

async function clearTray(): Promise<void> {
  await desktopBridge().updateRoutingStatus({ agentId: null, status: null, canChangeStatus: false });
  await desktopBridge().updateTicketAutoAssignment({ agentId: null, enabled: null, canChange: false });
}

export async function clientLoader({ request }: { request: Request }) {
  const login = new URL(request.url).searchParams.get("login");
  const keepsChatting = login === CHAT_APPLICATION_LOGIN || CHAT_CLIENT.test(navigator.userAgent);
  const target = keepsChatting ? `${LOGGED_OUT_PATH}?login=${CHAT_APPLICATION_LOGIN}` : LOGGED_OUT_PATH;

  if (!tokenStorage().hasValidToken() && !desktopBridge().isEnabled()) {
    // The session has expired, but its refresh token is still stored on this device.
    authService().clearTokens();
    throw replace(target);
  }

  // An impersonation has none of its own: those on this device are its owner's.
  const endNotifications = tokenStorage().getAuthMode() === AuthMode.Impersonation ? noop : endTicketNotifications;
  if (!keepsChatting) await Promise.all([agentChatRtm().logout().catch(noop), endNotifications()]);
  agentChatRtm().destroy();
  fernholtRtm().destroy();
  await clearTray();
  if (keepsChatting) authService().clearTokens();
  else await authService().logout();
  forgetScreens();

  const signsInAgain =
    getMobilePlatform(navigator.userAgent) !== null || desktopBridge().isEnabled() || isActiveDesktopAppUserCached();
  if (!keepsChatting && signsInAgain) throw replace(authService().generateAuthenticationUrl());
  location.assign(BASENAME + target);
  // The page is leaving; nothing may be rendered in the meantime.
  return new Promise<never>(noop);
}

/** Never rendered; the router complains about a route without a component. */
export default function SignOutRoute() {
  return null;
}
