import { showToast } from "@/design-system/toast/toasts";
import { ChannelAnalyticsAction, trackChannelButtonClicked } from "../analytics/channel-events";

/** For a workspace that can't have SMS yet. The request is an analytics event and nothing else. */
export function requestEarlyAccess(placement: "channels_overview" | "coming_soon_settings"): void {
  trackChannelButtonClicked("sms", ChannelAnalyticsAction.RequestEarlyAccess, "settings", { placement });
  showToast({ kind: "success", content: "Early access requested." });
}
