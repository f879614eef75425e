/*
 * Hosts the dialogs that save, edit and delete archive views. The inbox store says which dialog is
 * open, the route supplies the view it is about, and ChatModalHost calls render with both the
 * modal and a way to close it. Unmounting the host closes a view dialog that is still open.
 */
import { useEffect } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { AppPaths } from "@/foundation/paths/location-paths";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Delete } from "@/icons/lib/Delete";
import { track } from "@/services/analytics/analytics.instance";
import { type ArchiveView, deleteArchiveView } from "@/services/user-configuration/archive-views";
import { type InboxChatModal, InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ChatModalHost } from "../../modals/ChatModals";
import { useArchiveRouteConfig } from "../archive-section";
import { describeView, VIEW_MESSAGES } from "./view-feedback";

/**
 * The form's module is loaded when one of its dialogs first renders, which keeps it out of the
 * archive's initial code.
 */
const SaveArchiveViewModal = lazyWithRetry(async () => (await import("./ArchiveViewForm")).SaveArchiveViewModal);
const EditArchiveViewModal = lazyWithRetry(async () => (await import("./ArchiveViewForm")).EditArchiveViewModal);

function DeleteArchiveViewModal({ view, onClose }: { view: ArchiveView; onClose: () => void }) {
  const navigate = useNavigate();
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete view?"
      confirmLabel="Delete view"
      {...VIEW_MESSAGES.delete}
      onConfirm={() => {
        // Takes the filter names from the stored query string:
        // "rate=rated_bad&date_range=last_7_days" gives rate and date_range.
        track().viewDeleted(describeView(view.isShared, [...new URLSearchParams(view.filters).keys()]));
        return deleteArchiveView(view);
      }}
      onDone={() => {
        onClose();
        // The deleted view's address leads nowhere now, so it is replaced and Back doesn't return
        // to it.
        void navigate(AppPaths.chats.archive, { replace: true });
      }}
      onClose={onClose}
    >
      This will permanently delete the <strong>"{view.label || view.id}"</strong> view.
    </ConfirmModal>
  );
}

const { SaveArchiveView, EditArchiveView, DeleteArchiveView } = InboxChatModalType;
/**
 * The element type admits undefined so that includes can be asked about a store with no open
 * modal.
 */
const VIEW_MODALS: (InboxChatModalType | undefined)[] = [SaveArchiveView, EditArchiveView, DeleteArchiveView];

/**
 * Reads the store when called, because the modal open at unmount is rarely the one from the first
 * render. Dialogs of other kinds are left open.
 */
function closeViewModal(): void {
  const { currentModal, closeModal } = useInboxChatsStore.getState();
  if (VIEW_MODALS.includes(currentModal?.type)) closeModal();
}

/** The dialogs of saved views. They are about the list on screen, so they close with it. */
export function ArchiveViewModals() {
  const { customView: view } = useArchiveRouteConfig();
  // The effect returns closeViewModal as its cleanup, so it runs on unmount and not on mount.
  useEffect(() => closeViewModal, []);

  function render(modal: InboxChatModal, onClose: () => void) {
    if (modal.type === SaveArchiveView) return <SaveArchiveViewModal {...modal.props} onClose={onClose} />;
    // Editing and deleting need an open view, so without one they fall through to null. Saving
    // works from any list.
    if (modal.type === EditArchiveView && view) return <EditArchiveViewModal view={view} onClose={onClose} />;
    if (modal.type === DeleteArchiveView && view) return <DeleteArchiveViewModal view={view} onClose={onClose} />;
    return null;
  }
  return <ChatModalHost render={render} />;
}
