import { showToast } from "@/design-system/toast/toasts";
import { copyToClipboard } from "@/foundation/files/clipboard";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { track } from "@/services/analytics/analytics.instance";
import { useChatPageUrl } from "@/services/channels/use-chat-page-url";

/** Neither action does anything until the link is known. */
export function useChatPageLink() {
  const link = useChatPageUrl();
  return {
    async copy() {
      if (!link) return;
      if (!(await copyToClipboard(link))) return void showToast({ kind: "error", content: "Couldn't copy the link." });
      showToast({ kind: "success", content: "Link copied" });
      track().chatPageLinkCopied({ location: "inbox" });
    },
    preview() {
      if (!link) return;
      track().chatPagePreviewed({ location: "inbox" });
      openExternalUrl(link);
    },
  };
}
