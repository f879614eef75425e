import { replace, useNavigation, useSubmit } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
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
import { useUnsavedTextsStore } from "@/stores/unsaved-texts";
import { clearHostStatus } from "./clear-host-status";
import { LOG_OUT } from "./log-out-command";
import { CHAT_APPLICATION_LOGIN, LOGGED_OUT_PATH } from "./paths";

/** The legacy desktop client shows this page while quitting, and handles its chats itself. */
const CHAT_CLIENT = /QuintaroSmartClient/i;

const isChatApplication = ({ url }: Request) =>
  new URL(url).searchParams.get("login") === CHAT_APPLICATION_LOGIN || CHAT_CLIENT.test(navigator.userAgent);

function forgetScreens(): void {
  const { clearInboxSearchPaths, resetDetailsPanelExpanded } = useInboxNavigationStore.getState();
  clearInboxSearchPaths();
  resetDetailsPanelExpanded();
  const { clearViewSessionState, clearLastSelectedTicketIds } = useInboxTicketsStore.getState();
  clearViewSessionState();
  clearLastSelectedTicketIds();
  useSectionNavigationStore.getState().reset();
  useUnsavedTextsStore.getState().clear();
}

/** Ends what outlives the page. An impersonation has none of it: the notifications on this device are its owner's. */
async function endNotifications(): Promise<void> {
  if (tokenStorage().getAuthMode() !== AuthMode.Impersonation) await endTicketNotifications();
}

async function signOut(request: Request): Promise<never> {
  const keepsChatting = isChatApplication(request);
  const target = keepsChatting ? `${LOGGED_OUT_PATH}?login=${CHAT_APPLICATION_LOGIN}` : LOGGED_OUT_PATH;
  const endSession = async () => (keepsChatting ? authService().clearTokens() : authService().logout());

  if (!tokenStorage().hasValidToken() && !desktopBridge().isEnabled()) {
    // The session has expired, but its refresh token, its notifications and its other tabs are still on this device.
    if (!keepsChatting) await endNotifications();
    await endSession();
    location.replace(BASENAME + target);
    return new Promise<never>(noop);
  }

  if (!keepsChatting) await Promise.all([agentChatRtm().logout().catch(noop), endNotifications()]);
  agentChatRtm().destroy();
  fernholtRtm().destroy();
  await clearHostStatus();
  await endSession();
  forgetScreens();

  const signsInAgain =
    getMobilePlatform(navigator.userAgent) !== null || desktopBridge().isEnabled() || isActiveDesktopAppUserCached();
  if (!keepsChatting && signsInAgain) throw replace(authService().generateAuthenticationUrl());
  location.assign(BASENAME + target);
  // The page is leaving; nothing may be rendered in the meantime.
  return new Promise<never>(noop);
}

/**
 * The page's own buttons lead here from another route. Whoever loads this address may have been sent by another website
 * or a link, and is asked first.
 */
export async function loader({ request }: { request: Request }) {
  const isLoadedHere = location.pathname === new URL(request.url).pathname;
  if (isLoadedHere && tokenStorage().hasValidToken() && !isChatApplication(request)) return null;
  return signOut(request);
}

/** The answer to the question. */
export const action = ({ request }: { request: Request }) => signOut(request);

export default function SignOutPage() {
  const submit = useSubmit();
  const isLeaving = useNavigation().state !== "idle";
  return (
    <EmptyState
      centered
      icon={<Icon source={LOG_OUT.icon} />}
      title="Log out?"
      description="You'll be logged out in all tabs. What you haven't saved there is lost."
      actions={
        <>
          <Button kind="primary" loading={isLeaving} onClick={() => submit(null, { method: "post" })}>
            {LOG_OUT.name}
          </Button>
          <Button href={BASENAME}>Stay logged in</Button>
        </>
      }
    />
  );
}
