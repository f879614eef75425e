/*
 * Makes the chat availability form a route, with its page title data in handle and the shared
 * error boundary.
 */
import { Page } from "@/design-system/page/Page";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { ChatAvailabilityForm } from "./ChatAvailabilityForm";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Chat availability | Settings",
    description: "Choose what customers get when no one is available.",
  },
};

/**
 * The restriction wraps the whole page, title included. The form inside it suspends while its
 * settings load.
 */
export default function ChatAvailabilityPage() {
  return (
    <RestrictSettings>
      <Page title="Chat availability" width="form-lg">
        <ChatAvailabilityForm />
      </Page>
    </RestrictSettings>
  );
}
