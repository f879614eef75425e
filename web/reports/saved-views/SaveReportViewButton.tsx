/*
 * Offers to save the report's current filters as a view. Without an open view it shows a single
 * button, provided that a narrowing filter is set. With an open view whose filters differ from the
 * URL's, it shows a menu to update that view or to save a new one. Either choice fills the form
 * state, which mounts the dialog, and closing clears it again.
 */
import { useState } from "react";
import { useNavigate, useSearchParams } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { ListItem } from "@/design-system/list-item/ListItem";
import { showToast } from "@/design-system/toast/toasts";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { useReportSavedViews } from "@/services/user-configuration/report-views";
import { LazyReportViewFormModal } from "./LazyReportViewFormModal";
import type { ReportViewForm } from "./ReportViewFormModal";
import { getSavedViewLink, hasFiltersSet, normalizeFilterParams, useCurrentSavedView } from "./saved-view-params";

interface SaveReportViewButtonProps {
  reportPath: string;
  /** The report's title. */
  reportName: string;
}

/** Shown only while the report has filters that the open view doesn't hold. */
export function SaveReportViewButton({ reportPath, reportName }: SaveReportViewButtonProps) {
  const navigate = useNavigate();
  const [params] = useSearchParams();
  const views = useReportSavedViews();
  const view = useCurrentSavedView();
  // The dialog depends on this state alone, so it stays mounted when a save makes the button or
  // menu disappear.
  const [form, setForm] = useState<ReportViewForm>();
  const query = normalizeFilterParams(params);

  function saveAsNew() {
    // The form stores normalized text, so comparing strings finds equal filters whatever order
    // they were chosen in. The same filters on another report are no duplicate.
    const duplicate = views.find((other) => other.reportPath === reportPath && other.searchQuery === query);
    if (!duplicate) return setForm({ mode: "create", reportPath, reportName });
    showToast({ kind: "error", content: "A view with these filters already exists. Redirecting you to it." });
    void navigate(getSavedViewLink(duplicate, params));
  }

  return (
    <>
      {!view && hasFiltersSet(params) && (
        <Button size="sm" onClick={saveAsNew}>
          Save view
        </Button>
      )}
      {view && view.searchQuery !== query && (
        <ActionMenu
          portal
          placement="bottom-end"
          options={[
            {
              key: "update",
              element: <ListItem>Update current view</ListItem>,
              onClick: () => setForm({ mode: "update", view }),
            },
            { key: "new", element: <ListItem>Save as new view</ListItem>, onClick: saveAsNew },
          ]}
          triggerRenderer={
            <Button size="sm" icon={ChevronDown} iconPosition="right" aria-label="Save view options">
              Save
            </Button>
          }
        />
      )}
      {form && <LazyReportViewFormModal {...form} onClose={() => setForm(undefined)} />}
    </>
  );
}
