/*
 * Chooses what fills the open widget: an error, a loader, the chat or one of the other views. The
 * choice comes from one selector over the store. For the chat, a layout puts the header above the
 * message list and hands the notices and the text field to the list as children, all within one
 * scroll context. The footer and the moment layer follow below whichever view was chosen.
 */
import { useTheme } from "@emotion/react";
import { Suspense } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AutoFocusScope } from "../elements/AutoFocusScope";
import { ChatScrollContextProvider } from "../elements/chat-scroll-context";
import { LightboxLayer } from "../lightbox/LightboxLayer";
import { MomentLayer } from "../moments/MomentDrawer";
import { isViewBehindMoment } from "../moments/moment-view";
import { getCurrentChatId, isFeatureEnabled, isTrademarkFooterHidden } from "../store/conditions";
import { useWidgetSelector } from "../store/store-context";
import { ChatBanners } from "./ChatBanners";
import { shouldShowOfflineInfoEmptyState } from "./chat-status";
import { Composer } from "./composer/Composer";
import { TrademarkFooter } from "./footer/TrademarkFooter";
import type { HeaderProps } from "./header/header-data";
import { ModernHeader } from "./header/ModernHeader";
import { TopBar } from "./header/TopBar";
import { MessageList } from "./list/MessageList";
import { ChatErrorView, ChatLoadingView, OfflineEmptyState } from "./status-views";
import { DropArea } from "./uploads/DropArea";

/**
 * Fetched when first rendered, so a widget that stays in the chat doesn't load it. The named
 * export is picked out here because the loader expects the component itself.
 */
const WidgetViewRoot = lazyWithRetry(async () => (await import("../home/WidgetViewRoot")).WidgetViewRoot);

/**
 * Without messages to show while offline, the placeholder replaces the whole list, and with it the
 * notices and the text field. `display: contents` gives the wrapper no box, so it carries `inert`
 * for everything behind an open moment without affecting the layout. The lightbox stands outside
 * and remains usable.
 */
function ChatLayout(props: HeaderProps) {
  const { chatId } = props;
  const Header = useTheme().name === "modern" ? ModernHeader : TopBar;
  const isEmpty = useWidgetSelector((store) => shouldShowOfflineInfoEmptyState(store, chatId));
  const isCovered = useWidgetSelector(isViewBehindMoment);
  return (
    <ChatScrollContextProvider>
      <div style={{ display: "contents" }} inert={isCovered}>
        <Header {...props} />
        {isEmpty ? (
          <OfflineEmptyState />
        ) : (
          <MessageList chatId={chatId}>
            <ChatBanners chatId={chatId} />
            <AutoFocusScope>
              <Composer chatId={chatId} />
            </AutoFocusScope>
          </MessageList>
        )}
        <DropArea topOffset={0} />
      </div>
      <LightboxLayer />
    </ChatScrollContextProvider>
  );
}

export interface MainViewProps {
  onMinimizeButtonPress: () => void;
  showMinimizedButton: boolean;
}

/** What the customer sees while the widget is open. */
export default function MainView({ onMinimizeButtonPress, showMinimizedButton }: MainViewProps) {
  const { destroyed, showLoader, chatId, currentView, homeScreenEnabled, trademarkFooterHidden } = useWidgetSelector(
    (store) => ({
      destroyed: store.getApplicationState("destroyed"),
      showLoader: store.getApplicationState("readyState") !== "ready",
      chatId: getCurrentChatId(store),
      currentView: store.getCurrentView(),
      homeScreenEnabled: isFeatureEnabled(store, "homeScreen"),
      trademarkFooterHidden: isTrademarkFooterHidden(store),
    }),
  );
  // Checked before the loader, so a destroyed widget that never became ready shows the error and
  // doesn't load forever.
  if (destroyed) return <ChatErrorView />;
  if (showLoader) return <ChatLoadingView />;

  // Without the home screen feature the chat is shown, whatever view the store names. The `key` on
  // the layout mounts it anew for another chat, so local state doesn't pass from one chat to the
  // next.
  const otherView = homeScreenEnabled && currentView !== "Chat" ? currentView : undefined;
  return (
    <>
      {otherView ? (
        <Suspense fallback={<ChatLoadingView />}>
          <WidgetViewRoot currentView={otherView} showMinimizedButton={showMinimizedButton} />
        </Suspense>
      ) : (
        <ChatLayout
          key={chatId}
          chatId={chatId}
          showMinimizedButton={showMinimizedButton}
          onMinimize={onMinimizeButtonPress}
        />
      )}
      {(currentView && currentView !== "Chat") || !trademarkFooterHidden ? (
        <TrademarkFooter />
      ) : (
        <div style={{ height: 16 }} />
      )}
      <MomentLayer areTabsVisible={otherView !== undefined} />
    </>
  );
}
