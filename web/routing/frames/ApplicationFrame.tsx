/*
 * Wraps the plain widget frame with what the page knows: theme, flow, account and whether the
 * session may open this kind of widget. Messages from the frame reach `handleMessage` first, which
 * deals with toasts and the support chat itself and hands the rest to the caller, if it listens.
 */
import type { ComponentProps } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { useThemeStore } from "@/foundation/theme/use-theme-store";
import { accountQuery } from "@/services/accounts/accounts.get";
import { authService } from "@/services/auth/auth.instance";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { AppWidgetFrame } from "./AppWidgetFrame";
import { type AppWidgetMessage, AppWidgetMessageTitle } from "./app-widget-message";
import { useWidgetFlow } from "./use-widget-flow";

type FrameProps = ComponentProps<typeof AppWidgetFrame>;

interface ApplicationFrameProps
  extends Omit<FrameProps, "theme" | "flow" | "accountId" | "isWidgetBlocked" | "onMessage"> {
  /** What the session must allow for this kind of widget. */
  capability?: "supportsWidgetTab" | "supportsSettingsWidget" | "supportsFullscreenWidget";
  onMessage?: FrameProps["onMessage"];
}

/** An application's page for the signed-in agent. It handles what any application may ask for: toasts and support. */
export function ApplicationFrame({ capability = "supportsWidgetTab", onMessage, ...frame }: ApplicationFrameProps) {
  const theme = useThemeStore((state) => state.theme);
  const flow = useWidgetFlow();
  // Suspends until the account has loaded, so the frame's URL has its account id from the start
  // and needn't change later.
  const accountId = accountQuery.useSuspenseQuery().data.account_id;
  const supportChat = useWidgetState();

  function handleMessage(message: AppWidgetMessage): void {
    // Comparing the title narrows `data` to a toast, whose text and kind `readAppWidgetMessage`
    // has already checked.
    if (message.title === AppWidgetMessageTitle.SetToast) showToast(message.data);
    else if (message.title === AppWidgetMessageTitle.OpenChatWidget) toggleChatWidget(supportChat);
    else onMessage?.(message);
  }

  const isWidgetBlocked = !authService().getCapabilities()[capability];
  // The computed props follow the spread, so they win over any of the same name in `frame`.
  return <AppWidgetFrame {...frame} {...{ theme, flow, accountId, isWidgetBlocked }} onMessage={handleMessage} />;
}
