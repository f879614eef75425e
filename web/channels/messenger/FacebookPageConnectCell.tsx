/*
 * Offers the action that fits a Facebook page's status: connect, reconnect, or just the row menu,
 * which hands the disconnect to the parent's dialog. Both requests need the Facebook token from
 * the login state and go through `tracked`, which records the outcome and rethrows, so the error
 * toasts are chosen here. While one page is changing, the buttons and menus of the other rows are
 * disabled.
 */
import { Button } from "@/design-system/button/Button";
import { showToast } from "@/design-system/toast/toasts";
import { HttpStatus } from "@/foundation/http/http-status";
import { logError } from "@/foundation/observability/log-error";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { useFacebookLoginState } from "@/services/facebook/use-facebook-auth";
import {
  useChangingFanpageIds,
  useConnectFanpage,
  useReconnectFanpage,
} from "@/services/messenger/connected-fanpages.update";
import { MessengerApiError } from "@/services/messenger/messenger.instance";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { ChannelGuide } from "../kit/ChannelGuide";
import { ChannelRowMenu } from "../kit/ChannelRowMenu";
import { rememberFirstAsset } from "../kit/remember-first-asset";
import { useTrackedAction } from "../kit/use-tracked-action";
import type { MessengerPage } from "./messenger-pages";

const showError = (content: string) => void showToast({ kind: "error", content });

/**
 * A conflict is recognised by its status or by its message, so either one alone is enough.
 */
const isConflict = (error: unknown) =>
  error instanceof MessengerApiError && (error.status === HttpStatus.Conflict || error.errorMessage === "Conflict");

interface FacebookPageConnectCellProps {
  row: MessengerPage;
  firstPageId: string | undefined;
  /** Opens the disconnect dialog. */
  onOpenModal: () => void;
}

export function FacebookPageConnectCell({ row, firstPageId, onOpenModal }: FacebookPageConnectCellProps) {
  const { pageId: id, pageName, status } = row;
  const { token } = useFacebookLoginState("messenger");
  const { isOnboarded } = useIsChatChannelConfigured("messenger");
  const isGuideDisplayed = useSettingsStore((state) => state.messengerUserGuideDisplayed);
  const setGuideDisplayed = useSettingsStore((state) => state.setMessengerUserGuideDisplayed);
  const connectPage = useConnectFanpage();
  const reconnectPage = useReconnectFanpage();
  const tracked = useTrackedAction("messenger");
  // The row's own id is left out: while page A is changing, A's button shows that it is loading
  // and B's is disabled.
  const isOtherBusy = useChangingFanpageIds().some((other) => other !== id);
  const isBusy = connectPage.isPending || reconnectPage.isPending;

  async function connect() {
    // Comes before the token check, so pressing "Connect" in the first row ends the guide even if
    // the request is never sent.
    if (id === firstPageId) setGuideDisplayed(true);
    if (!token) return showError("Log in to Facebook first");
    try {
      await tracked("connect", connectPage.mutateAsync({ id, data: { fb_access_token: token, group: 0 } }));
      // Reached only after a successful request, since `tracked` rethrows a failure.
      rememberFirstAsset("messenger", id);
    } catch (error) {
      // A page taken by someone else is an expected answer, so it is explained to the user and not
      // logged as an error.
      if (isConflict(error)) return showError("Page already connected by another user!");
      logError("A Facebook page couldn't be connected", error);
      showError("Page connection failed!");
    }
  }

  async function reconnect() {
    if (!token) return showError("Log in to Facebook first");
    // Has no branch for a conflict: each failure here is logged and gets the same message.
    try {
      await tracked("reconnect", reconnectPage.mutateAsync({ id, data: { fb_access_token: token } }));
    } catch (error) {
      logError("A Facebook page couldn't be reconnected", error);
      showError("Page reconnection failed!");
    }
  }

  if (status === "not-connected") {
    return (
      <ChannelGuide
        isVisible={id === firstPageId && !isGuideDisplayed && !isOnboarded}
        title="Connect your pages"
        text={"Start receiving and replying to customer messages in\u00a0your Inbox."}
        placement="left-start"
        offsetCrossAxis={20}
        offsetMainAxis={-5}
        onDismiss={() => setGuideDisplayed(true)}
      >
        <Button size="sm" loading={isBusy} disabled={isOtherBusy} onClick={connect}>
          Connect
        </Button>
      </ChannelGuide>
    );
  }
  return (
    <>
      {status === "disconnected" && (
        <Button size="sm" loading={isBusy} disabled={isOtherBusy} onClick={reconnect}>
          Reconnect
        </Button>
      )}
      <ChannelRowMenu channel="messenger" name={pageName} disabled={isBusy || isOtherBusy} onDisconnect={onOpenModal} />
    </>
  );
}
