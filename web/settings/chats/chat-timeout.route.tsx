/*
 * Makes the chat timeout form a route, with its page title data in handle and the shared error
 * boundary.
 */
import { Page } from "@/design-system/page/Page";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { ChatTimeoutForm } from "./ChatTimeoutForm";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Chat timeout | Settings", description: "Choose what happens to chats without activity." },
};

/**
 * The restriction wraps the page, while the form checks its own permission for editing.
 */
export default function ChatTimeoutPage() {
  return (
    <RestrictSettings>
      <Page title="Chat timeout" width="form-md">
        <ChatTimeoutForm />
      </Page>
    </RestrictSettings>
  );
}
