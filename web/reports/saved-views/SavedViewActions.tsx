/*
 * Renders the menu for renaming or deleting the saved view that the URL names, together with the
 * dialog that either choice opens. The menu appears only while such a view is found. A choice puts
 * the view into the dialog state, from which the dialog reads it, and closing clears that state
 * and unmounts the dialog.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { track } from "@/services/analytics/analytics.instance";
import { type ReportSavedView, removeView } from "@/services/user-configuration/report-views";
import { LazyReportViewFormModal } from "./LazyReportViewFormModal";
import { useCurrentSavedView } from "./saved-view-params";

export interface SavedViewActionsProps {
  /** The report's title. */
  name: string;
  path: string;
}

/** The menu of the open saved view. */
export function SavedViewActions({ name, path }: SavedViewActionsProps) {
  const navigate = useNavigate();
  const view = useCurrentSavedView();
  // A dialog keeps the view that it was opened for, whatever happens to the open one.
  const [dialog, setDialog] = useState<{ kind: "rename" | "delete"; view: ReportSavedView }>();
  const close = () => setDialog(undefined);

  // Works on the view handed in by the dialog rather than on the open one, so the name and filters
  // are still at hand for the event after the removal.
  async function deleteView({ id, name: viewName, searchQuery }: ReportSavedView) {
    // Awaited before the other steps: if the removal rejects, no event is tracked, the page stays,
    // and the error reaches the confirm dialog through the returned promise.
    await removeView(id);
    track().reportsSavedViewDeleted({ name: viewName, query: searchQuery });
    // None of the current query string is carried over, so the id and filters of the removed view
    // leave the URL.
    await navigate(path);
  }

  return (
    <>
      {view && (
        <ActionMenu
          portal
          placement="bottom-end"
          options={[
            {
              key: "rename",
              element: <ListItem leftNode={<Icon source={Edit} />}>Rename</ListItem>,
              onClick: () => setDialog({ kind: "rename", view }),
            },
            {
              key: "delete",
              element: (
                <ListItem kind="warning" leftNode={<Icon source={Delete} />}>
                  Delete view
                </ListItem>
              ),
              onClick: () => setDialog({ kind: "delete", view }),
            },
          ]}
          triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`${name} saved view actions`} />}
        />
      )}
      {dialog?.kind === "rename" && <LazyReportViewFormModal mode="edit" view={dialog.view} onClose={close} />}
      {dialog?.kind === "delete" && (
        <ConfirmModal
          kind="destructive"
          title="Delete this view?"
          confirmLabel="Delete view"
          errorMessage="Couldn't delete the view. Try again."
          onConfirm={() => deleteView(dialog.view)}
          onClose={close}
        >
          “{dialog.view.name}” will be removed from your saved views. The report and its data stay as they are.
        </ConfirmModal>
      )}
    </>
  );
}
