/*
 * Serves Instagram's settings route and also receives the user back from the consent. The loader
 * first handles a consent result in the URL, by a toast and a redirect, and otherwise preloads the
 * two queries that the page reads. The layout puts the page into the shared channel frame, and the
 * error boundary uses that same frame for failures of the Instagram API.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { Button } from "@/design-system/button/Button";
import { showToast, type Toast } from "@/design-system/toast/toasts";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { instagramAccountsQuery } from "@/services/instagram/accounts.list";
import { instagramInfoQuery } from "@/services/instagram/info.get";
import { InstagramApiError } from "@/services/instagram/instagram.instance";
import type { InstagramConsentResult } from "@/services/instagram/instagram.types";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { ChannelPage } from "../kit/ChannelPage";
import { ChannelErrorBoundary, ChannelSyncError } from "../kit/ChannelSyncError";
import { InstagramSettingsPage } from "./InstagramSettingsPage";
import { useInstagramConnect } from "./use-instagram-connect";

export const handle: RouteHandle = {
  pageTitle: { title: "Instagram | Settings", description: "Answer Instagram messages from the inbox." },
};

/**
 * The key is looked up with text from the URL. A Map finds nothing for a word like "constructor",
 * where a plain object would find an inherited member. The satisfies clause makes a consent result
 * without a toast a type error.
 */
const CONSENT_TOASTS = new Map<string, Toast>(
  Object.entries({
    connected: { kind: "success", content: "Instagram account connected." },
    reconnected: { kind: "success", content: "Instagram account reconnected." },
    denied: { kind: "warning", content: "Instagram wasn't connected, because access was denied." },
    failed: { kind: "error", content: "Couldn't connect to Instagram. Try again." },
  } satisfies Record<InstagramConsentResult, Toast>),
);

export async function loader({ request }: LoaderFunctionArgs) {
  // A missing or unknown result finds no toast, and loading goes on as usual.
  const toast = CONSENT_TOASTS.get(new URL(request.url).searchParams.get("ig_result") ?? "");
  if (toast) {
    showToast(toast);
    // A reload must not announce the consent's outcome again.
    return redirect(SettingsPaths.CHANNEL("instagram"));
  }
  // ChannelPage checks the same permission and shows its denial instead of the page, so the
  // queries would be loaded for nothing.
  if (lacksPermission(Permission.ManageQuintaroApplications)) return null;
  // Both requests start at once. If either fails, the loader rejects and the error boundary below
  // takes over.
  await Promise.all([instagramInfoQuery.ensure(), instagramAccountsQuery.ensure()]);
  return null;
}

export const ErrorBoundary = () => (
  <ChannelErrorBoundary
    channel="instagram"
    errorClasses={[InstagramApiError]}
    renderError={(error) => (
      <ChannelSyncError
        channel="instagram"
        error={error}
        title="Couldn't load your Instagram data"
        problem="There was a problem syncing data from your Instagram account."
      />
    )}
  />
);

function NewAccountButton() {
  const { isConnected } = useIsChatChannelConfigured("instagram");
  const tracking = { location: "settings", placement: "top_bar" };
  const { connect, isConnecting } = useInstagramConnect({ action: "connect", tracking });
  // Without a connection the page's empty state has a connect button already. The return comes
  // after the hooks, which have to run on each render.
  if (!isConnected) return null;
  return (
    <Button kind="primary" size="sm" icon={Add} loading={isConnecting} onClick={() => connect()}>
      New account
    </Button>
  );
}

export default function InstagramSettingsLayout() {
  return (
    <ChannelPage channel="instagram" actions={<NewAccountButton />}>
      <InstagramSettingsPage />
    </ChannelPage>
  );
}
