/*
 * Shows the dialog that creates, renames or updates a saved report view. The mode decides which
 * filters belong to the name: a rename keeps those of the view, while the other modes take the
 * URL's filters in normalized form. The same text feeds the unchanged check and the preview, so
 * the chips match what the view will hold. After creating, the page moves on to the new view; the
 * other modes stay where they are.
 */
import { useState } from "react";
import { useNavigate, useSearchParams } from "react-router";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { track } from "@/services/analytics/analytics.instance";
import { addView, type ReportSavedView, updateView } from "@/services/user-configuration/report-views";
import { AppliedFiltersPreview } from "./AppliedFiltersPreview";
import { getSavedViewLink, normalizeFilterParams } from "./saved-view-params";

/** "edit" renames a view; "update" also gives it the current filters. */
export type ReportViewForm =
  { mode: "create"; reportPath: string; reportName: string } | { mode: "edit" | "update"; view: ReportSavedView };

export type ReportViewFormModalProps = ReportViewForm & { onClose: () => void };

const TITLES = { create: "Save as new view", edit: "Rename view", update: "Update view" };
const MAX_NAME_LENGTH = 80;

const schema = z.object({ name: requiredText("Name is required") });

export function ReportViewFormModal({ onClose, ...props }: ReportViewFormModalProps) {
  const navigate = useNavigate();
  const [params] = useSearchParams();
  // Made once per opened dialog, so another try after a failed save uses the same id instead of a
  // new one.
  const [newId] = useState(() => crypto.randomUUID());
  const query = normalizeFilterParams(params);
  const view = props.mode === "create" ? undefined : props.view;
  const form = useSchemaForm({ schema, saved: { name: view?.name ?? "" } });

  const searchQuery = props.mode === "edit" ? props.view.searchQuery : query;
  const typedName = form.watch("name").trim();
  // In create mode `view` is undefined, so no typed name equals its name and this stays false
  // without reading `view.searchQuery`. In edit mode the filters are the view's own, so only the
  // name counts.
  const isUnchanged = typedName === view?.name && searchQuery === view.searchQuery;

  async function save({ name }: { name: string }) {
    if (props.mode !== "create") {
      await updateView(props.view, props.mode === "edit" ? { name } : { name, searchQuery });
      track().reportsSavedViewUpdated({ name, query });
      return;
    }
    const created = { id: newId, reportPath: props.reportPath, name, searchQuery, createdAt: new Date().toISOString() };
    await addView(created);
    track().reportsSavedViewCreated({ name, query });
    // Comes after the view has been added, because the link refers to it by id.
    await navigate(getSavedViewLink(created, params));
  }

  return (
    <FormModal
      form={form}
      title={TITLES[props.mode]}
      submitLabel="Save view"
      submitAriaLabel={props.mode === "create" ? `Save view for ${props.reportName}` : undefined}
      submitDisabled={typedName === "" || isUnchanged}
      successMessage={view ? "Report view updated." : "Report view saved."}
      errorMessage="Couldn't save the view. Try again."
      onSubmit={save}
      onClose={onClose}
    >
      <TextField
        control={form.control}
        name="name"
        labelText="Name"
        placeholder="Enter view name"
        description="This view will only be visible to you."
        maxLength={MAX_NAME_LENGTH}
      />
      <AppliedFiltersPreview params={new URLSearchParams(searchQuery)} />
    </FormModal>
  );
}
