/*
 * Frames the tag tabs: it decides which tabs a user sees, shows tag counts in their labels, and
 * offers the menu for new tags. The loader warms the chat data, TagsLayout settles redirects and
 * the migration guard, and TagsPage draws the header around the routed tab. The create, edit and
 * delete modals are mounted here once, so the tabs and the menu only have to ask for one to open.
 */
import { Suspense, useState } from "react";
import { Outlet, useLocation } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { MigrationSettingsGuard, MigrationSettingsTabbedUnavailable } from "@/routing/access/MigrationSettingsGuard";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { useSettingsTabItems } from "@/routing/settings/use-settings-tab-items";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { ChatTagModals, openCreateTagModal, TicketTagModals } from "./TagModals";
import { getVisibleTagsTabs, MANAGE_PERMISSIONS, type TagKind, tagsTabs } from "./tags.tabs";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Tags | Settings", description: "Manage the tags of chats and tickets." },
};

export function loader(): null {
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  // Neither prefetch is awaited, so navigation doesn't wait for them.
  void chatTagsQuery.prefetch({});
  void groupsQuery.prefetch();
  return null;
}

export default function TagsLayout() {
  const { resolver: has } = usePermissionResolver();
  const { pathname } = useLocation();
  const isTicketTab = pathname.startsWith(SettingsPaths.TAGS_TICKET);
  const hasTickets = has(Permission.TicketingModuleAccess);
  // Compares by reference: getVisibleTagsTabs returns either the tagsTabs array itself or the
  // shorter list. Returning a copy would make this false for everyone.
  const showsTicketTab = getVisibleTagsTabs(has) === tagsTabs;
  // Reached by users who have ticketing but may not view its settings, for example through a
  // direct link to the ticket tab.
  if (isTicketTab && !showsTicketTab) return <Redirect to={SettingsPaths.TAGS_CHAT} />;
  // Both conditions count. A user without ticketing still sees the ticket tab, yet has no ticket
  // tags to load.
  const page = <TagsPage loadsTicketTags={hasTickets && showsTicketTab} />;
  // Replaces the ticket tab when the guard blocks. The chat tab gets the normal page as its
  // fallback, so it keeps working either way.
  const unavailable = <MigrationSettingsTabbedUnavailable title="Tags" tabs={tagsTabs} />;
  return (
    <MigrationSettingsGuard blockWhen="inactive-fernholt" fallback={isTicketTab ? unavailable : page}>
      {page}
    </MigrationSettingsGuard>
  );
}

function NewTagMenu({ kinds }: { kinds: TagKind[] }) {
  // Mirrors the menu's open state only to turn the chevron.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <ActionMenu
      aria-label="New tag"
      placement="bottom-end"
      portal
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={
        <Button
          kind="primary"
          size="sm"
          icon={isOpen ? ChevronUp : ChevronDown}
          iconPosition="right"
          aria-label="Add new tag"
        >
          New tag
        </Button>
      }
      options={kinds.map((kind) => ({
        key: kind,
        element: kind === "chat" ? "Chat tag" : "Ticket tag",
        onClick: () => openCreateTagModal(kind),
      }))}
    />
  );
}

function TagsPage({ loadsTicketTags }: { loadsTicketTags: boolean }) {
  const { resolver: has } = usePermissionResolver();
  // A count is undefined while its query is disabled or has no data yet.
  const counts = {
    // No push reports a colleague's chat tags.
    chat: chatTagsQuery.useQuery({}, { enabled: has(Permission.MessagingModuleAccess) }).data?.length,
    ticket: ticketTags.list.useQuery({ enabled: loadsTicketTags }).data?.length,
  };
  // Testing for undefined rather than falsy keeps a real zero: no count gives "Chat tags", 0 gives
  // "Chat tags (0)" and 12 gives "Chat tags (12)".
  const labels = Object.fromEntries(
    tagsTabs.map(({ id, title }) => [id, counts[id] === undefined ? title : `${title} (${counts[id]})`]),
  );
  const { items, activeTab } = useSettingsTabItems(getVisibleTagsTabs(has), { labels });
  const kind = activeTab?.id ?? "chat";
  // Ticket tags also need loadsTicketTags, because TicketTagModals is mounted only then and the
  // menu entry would otherwise have no modal to open.
  const creatable = tagsTabs
    .map(({ id }) => id)
    .filter((id) => has(MANAGE_PERMISSIONS[id]) && (id === "chat" || loadsTicketTags));
  const description = (
    <>
      Tags help you organize conversations. Use them to filter results in archives and analyze data in reports.{" "}
      <ExternalLink href={helpArticleUrl(`${kind}-tags`)}>Learn more</ExternalLink>
    </>
  );
  // The button appears only if the current tab's kind can be created, but its menu lists every
  // creatable kind. The modals therefore sit outside RestrictAccess, which goes by the current
  // tab's product. Their own Suspense keeps a modal that is still loading from replacing the page.
  return (
    <Page
      title="Tags"
      description={description}
      tabs={items}
      actions={creatable.includes(kind) && <NewTagMenu kinds={creatable} />}
      fill
      skeleton={<TableSkeleton size="large" columns={4} />}
    >
      <RestrictAccess product={kind === "chat" ? Product.Quintaro : Product.Fernholt}>
        {!has(MANAGE_PERMISSIONS[kind]) && (
          <Alert variant="inline">Only admins can create and delete {kind} tags.</Alert>
        )}
        <Outlet />
      </RestrictAccess>
      <Suspense>
        <ChatTagModals />
        {loadsTicketTags && <TicketTagModals />}
      </Suspense>
    </Page>
  );
}
