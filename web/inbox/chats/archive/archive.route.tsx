/*
 * Serves the archive's screen, with or without a saved view. The loader first drops the default
 * range if there is nothing to list. Then the path decides the section, and a context hands it to
 * ArchiveLayout, either as it is or renamed and rebased by a saved view. The page title is worked
 * out separately, outside the Suspense boundary, so it doesn't wait for the list.
 */
import { type ReactNode, Suspense, useState } from "react";
import { type LoaderFunctionArgs, redirect, type ShouldRevalidateFunction, useLocation, useParams } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { AppPaths } from "@/foundation/paths/location-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { PageMeta } from "@/routing/titles/PageMeta";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { hasArchivedChats } from "@/services/agent-chat/chats/archives";
import { listArchiveViews } from "@/services/user-configuration/archive-views";
import { storeQuery } from "@/services/user-configuration/store.get";
import { RedirectWithReason } from "../errors/ChatRestrictedAccessBoundary";
import { ChatListSkeleton } from "../list/ChatListSkeleton";
import { ArchiveLayout } from "./ArchiveLayout";
import { ArchiveRouteContext, type ArchiveSection, getArchiveSection } from "./archive-section";
import { defaultArchiveQuery, getArchiveNavigationPath } from "./get-archive-navigation-path";
import { getArchiveViewPath, useArchiveViews } from "./views/use-archive-views";

export { ChatsErrorBoundary as ErrorBoundary } from "../errors/ChatsErrorBoundary";

export const handle: RouteHandle = { pageTitle: null };

const DESCRIPTION = "Search and filter your past chats, and pick up where they ended.";

function ArchivePageMeta({ section: { header, isAiAgentSection } }: { section: ArchiveSection }) {
  const { viewId } = useParams();
  const { data: store } = storeQuery.useQuery();
  // The URL holds only an id, so the views of both kinds are searched. Until the store has loaded
  // there are none, and the title uses the section's header.
  const views = store && viewId ? [true, false].flatMap((isShared) => listArchiveViews(store, isShared)) : [];
  // A label of blanks trims to an empty string, so it falls back to the header, too.
  const view = views.find(({ id }) => id === viewId)?.label.trim() || header;
  const title = isAiAgentSection ? "[:view] | AI Agents | Inbox" : "[:view] | Inbox";
  return <PageMeta pageTitle={{ title, description: DESCRIPTION }} customParams={{ view }} />;
}

/**
 * The query has to match exactly: one more parameter, or another order, makes it an ordinary
 * search.
 */
const isDefaultArchiveUrl = ({ pathname, search }: URL) =>
  stripBasename(pathname) === AppPaths.chats.archive && search === `?${defaultArchiveQuery}`;

/** An archive without chats opens without the default range, so that it says so instead of "No chats found". */
export async function loader({ request, url }: LoaderFunctionArgs) {
  if (!isDefaultArchiveUrl(new URL(request.url))) return null;
  // If the check fails, the list's own request shows the failure.
  const hasChats = await hasArchivedChats().catch(() => true);
  // The target has no query, so it isn't the default URL and the loader can't redirect again.
  return hasChats ? null : redirect(AppPaths.chats.archive + url.hash);
}

/**
 * Changing filters or chats doesn't repeat the check; only going to the default URL does.
 */
export const shouldRevalidate: ShouldRevalidateFunction = ({ nextUrl }) => isDefaultArchiveUrl(nextUrl);

/** The view stays on screen once it has been shown: whoever removes it also decides where to go next. */
function SavedView({ viewId, children }: { viewId: string; children: ReactNode }) {
  storeQuery.useSuspenseQuery();
  const { views, isLoading } = useArchiveViews();
  const listed = views.find(({ id }) => id === viewId);
  const [view, setView] = useState(listed);
  // Setting state while rendering makes React render again at once, so a renamed view shows no
  // stale label. When the view leaves the list, nothing is set and the last one known stays.
  if (listed && listed !== view) setView(listed);

  if (!view) {
    return isLoading ? null : <RedirectWithReason reason="View not found" navigateTo={getArchiveNavigationPath()} />;
  }
  // Saved views build on the plain archive, so they carry no forced filters.
  const section = getArchiveSection(AppPaths.chats.archive);
  const header = view.label.trim() || section.header;
  return (
    <ArchiveRouteContext value={{ ...section, header, basePath: getArchiveViewPath(viewId), customView: view }}>
      {children}
    </ArchiveRouteContext>
  );
}

/**
 * Both branches are keyed, so another view or section starts afresh. Without the key, SavedView
 * could keep showing the previous view for an id that isn't listed.
 */
export default function ArchiveScreen() {
  const { viewId } = useParams();
  const section = getArchiveSection(useLocation().pathname);
  return (
    <>
      <ArchivePageMeta section={section} />
      <Suspense fallback={<ChatListSkeleton />}>
        <RestrictAccess product={Product.Quintaro} header={section.header}>
          {viewId ? (
            <SavedView key={viewId} viewId={viewId}>
              <ArchiveLayout />
            </SavedView>
          ) : (
            <ArchiveRouteContext key={section.key} value={section}>
              <ArchiveLayout />
            </ArchiveRouteContext>
          )}
        </RestrictAccess>
      </Suspense>
    </>
  );
}
