/*
 * Draws the controls that save the archive's filters as a view and manage the view that is open.
 * The filters and the open view come from the archive's hooks, and permissions decide what is
 * offered. Naming, editing and deleting are passed to dialogs through the inbox store, while an
 * update of the open view's filters is sent from here.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { type ArchiveView, updateArchiveView } from "@/services/user-configuration/archive-views";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useArchiveRouteConfig } from "../archive-section";
import { getAppliedKeys } from "../filters/archive-filters";
import { archiveFiltersToQuery } from "../filters/archive-filters-url";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { describeView, VIEW_MESSAGES } from "./view-feedback";

/**
 * Only shared views need the permission; a private view is editable without it.
 */
const useCanEditView = (view: ArchiveView): boolean =>
  usePermissionState(Permission.ManageSharedValues).hasPermission || !view.isShared;

/**
 * Reads the store at the moment of the click, so callers need no subscription to it.
 */
const openSaveDialog = (isShared: boolean) =>
  useInboxChatsStore.getState().openModal({ type: InboxChatModalType.SaveArchiveView, props: { isShared } });

/**
 * Remembers the view as it was when the menu appeared and sends that as the base of the update, so
 * that a colleague's later changes can be told from the agent's own. If the agent drops the rating
 * while a colleague adds a country, the stored view ends up without the rating and with the
 * country.
 */
function SaveChangedViewMenu({ view }: { view: ArchiveView }) {
  const { filters, showView } = useArchiveFilters();
  const canEdit = useCanEditView(view);
  const { run, isPending } = useAsyncAction();
  // The menu appears with the first change.
  const [opened] = useState(view);

  async function update(): Promise<void> {
    // Recorded before the request, so an attempt that fails is counted too.
    track().viewEdited(describeView(view.isShared, getAppliedKeys(filters)));
    const change = { filters: archiveFiltersToQuery(filters) };
    // The list returns to the view only after a successful save. After a failure the changed
    // filters stay, and the agent can try again.
    if (await run(() => updateArchiveView(opened, change), VIEW_MESSAGES.update)) showView();
  }

  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={[
        {
          key: "update",
          element: "Update current view",
          disabled: !canEdit,
          tooltipContent: canEdit ? undefined : "Only admins can edit shared views",
          onClick: update,
        },
        { key: "saveAsNew", element: "Save as new one", onClick: () => openSaveDialog(view.isShared) },
      ]}
      triggerRenderer={
        <Button size="sm" loading={isPending}>
          Save
        </Button>
      }
    />
  );
}

/** Offered while the list has filters that no open view holds yet. */
export function SaveArchiveViewControl() {
  const { customView } = useArchiveRouteConfig();
  const { filters, differFromView } = useArchiveFilters();
  const { hasPermission } = usePermissionState(Permission.ManagePrivateValues);
  // With no filter applied there is nothing for a view to hold.
  if (!hasPermission || getAppliedKeys(filters).length === 0) return null;
  // The key remounts the menu when another view opens; otherwise it would keep the previous view
  // as the base of its update. It also unmounts once the filters match the view again, so the next
  // change starts from a fresh base.
  if (customView) return differFromView && <SaveChangedViewMenu key={customView.id} view={customView} />;
  return (
    <Button size="sm" tooltipContent="Save view" onClick={() => openSaveDialog(false)}>
      Save
    </Button>
  );
}

/**
 * Renders nothing for a shared view that the agent may not edit.
 */
export function ArchiveViewActionsMenu({ view }: { view: ArchiveView }) {
  const openModal = useInboxChatsStore((state) => state.openModal);
  if (!useCanEditView(view)) return null;
  const actions = [
    { type: InboxChatModalType.EditArchiveView, label: "Edit view", icon: Edit },
    { type: InboxChatModalType.DeleteArchiveView, label: "Delete view", icon: Delete },
  ];
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={actions.map(({ type, label, icon }) => ({
        key: type,
        element: <ListItem leftNode={<Icon source={icon} />}>{label}</ListItem>,
        // ArchiveViewModals takes the view to edit or delete from the route, so these dialogs
        // depend on that view staying open.
        onClick: () => openModal({ type, props: { viewId: view.id } }),
      }))}
      triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="Manage view actions" />}
    />
  );
}
