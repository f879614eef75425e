/*
 * Defines the settings route for the chat page, with its title and error boundary. The layout
 * reads the link once and hands the same value to the preview button and both share sections, so
 * they become usable together.
 */
import { Button } from "@/design-system/button/Button";
import { Page } from "@/design-system/page/Page";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import { useChatPageUrl } from "@/services/channels/use-chat-page-url";
import { ShareHero } from "./ShareHero";
import { ShareSection } from "./ShareSection";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Chat page | Settings", description: "Share a direct link to your chat." },
};

export default function ChatPageLayout() {
  const link = useChatPageUrl();
  // With an empty link the button is disabled and gets no href; otherwise it opens the chat page
  // in a new tab and reports the preview.
  const preview = (
    <Button
      kind="primary"
      size="sm"
      icon={OpenInNew}
      iconPosition="right"
      disabled={!link}
      {...(link && { href: link, target: "_blank", rel: "noopener noreferrer" })}
      onClick={() => track().chatPagePreviewed({ location: "settings" })}
    >
      Preview
    </Button>
  );
  return (
    <Page title="Chat page" actions={preview}>
      <ShareHero link={link} />
      <ShareSection link={link} />
    </Page>
  );
}
