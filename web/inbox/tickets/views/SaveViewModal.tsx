/*
 * Shows one form for both creating and editing a ticket view. `SaveViewModal` picks the mode by
 * `viewId`, and `SaveViewForm` treats the presence of `editedView` as the sign of an edit. On
 * submit, `save` stores the view and, for a new one, keeps its ID in a ref; `finish` then closes
 * the modal and opens the new view. The applied filters are shown for information and can't be
 * changed here.
 */
import { useRef, useState } from "react";
import { z } from "zod";
import { CheckboxField, TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Link } from "@/design-system/link/Link";
import { Text } from "@/design-system/text/Text";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { track } from "@/services/analytics/analytics.instance";
import type { TicketView } from "@/services/fernholt/help-desk.types";
import { ticketViews } from "@/services/fernholt/views/views.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { ViewsLimitReachedTooltip } from "../../list/ViewsLimitReachedTooltip";
import { toViewFilters } from "../filters/parse-ticket-filters";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { AppliedFiltersDisplay } from "./AppliedFiltersDisplay";
import styles from "./SaveViewModal.module.css";
import { isSharedView, useCreateTicketView, useUpdateTicketView, VIEW_UPDATE_MESSAGES } from "./use-save-ticket-view";
import { useTicketView } from "./use-ticket-view";
import { useTicketViewLimits } from "./use-ticket-view-limits";

const MAX_NAME_LENGTH = 50;
const CREATE_MESSAGES = { successMessage: "View created", errorMessage: "Failed to create view." };

/**
 * The limit is inclusive: a name of 50 characters passes and one of 51 doesn't.
 */
const schema = z.object({
  name: requiredText("Enter a name for the view.").max(MAX_NAME_LENGTH, `Use at most ${MAX_NAME_LENGTH} characters.`),
  shared: z.boolean(),
});

function SaveViewForm({ editedView }: { editedView?: TicketView }) {
  const closeModal = useInboxTicketsStore((state) => state.closeModal);
  // Without this permission the checkbox isn't rendered and the form starts unshared, so a new
  // view is saved as personal.
  const canShare = usePermission(Permission.ManageTicketingSharedViews);
  const currentView = useTicketView().view;
  const listFilters = useTicketFilters().filters;
  const limits = useTicketViewLimits();
  const { createView } = useCreateTicketView();
  const { updateView } = useUpdateTicketView();
  const { navigateToTicketList } = useTicketNavigation();
  // Carries the new view's ID from `save` to `finish` without a render. It stays undefined in an
  // edit, so `finish` then only closes the modal.
  const createdId = useRef<string>(undefined);

  // An edit shows the stored filters of that view, whatever the list is filtered by at the moment.
  const filters = editedView?.filters ?? toViewFilters(listFilters);
  const origin = editedView ?? currentView;
  // A new view starts as shared if it's made from a shared view and the agent may share. State
  // fixes these values at mount, so a later change of the current view doesn't move the form's
  // starting point.
  const [saved] = useState({ name: editedView?.name ?? "", shared: canShare && !!origin && isSharedView(origin) });
  const form = useSchemaForm({ schema, saved });
  const shared = form.watch("shared");
  // Shared and personal views have separate limits, so ticking the checkbox can block or unblock
  // the form.
  const isKindFull = shared ? limits.isSharedViewsLimitReached : limits.isPersonalViewsLimitReached;
  // Keeping a view's kind takes no extra place. With the shared limit reached, a shared view can
  // still be renamed, but a personal one can't become shared. The check is off during saving,
  // because the view being created could itself take the last place and block its own form.
  const isBlocked = isKindFull && !form.isSaving && !(editedView && isSharedView(editedView) === shared);

  async function save(values: z.output<typeof schema>, opened: z.input<typeof schema>): Promise<void> {
    // Analytics gets the keys of the filters, not their values.
    const properties = { location: "tickets", is_shared: values.shared, filters_applied: Object.keys(filters) };
    if (editedView) {
      track().viewEdited(properties);
      // Sends the form's values without the filters, along with the values that the form opened
      // with.
      await updateView(editedView.ID, values, opened);
    } else {
      track().viewSaved(properties);
      // Set only once the creation succeeds; a rejected request leaves the ref empty and passes
      // the error on to the form.
      createdId.current = (await createView({ ...values, filters })).ID;
    }
  }

  function finish(): void {
    closeModal();
    // The filters include the defaults of the view it was saved from, which the URL doesn't hold.
    if (createdId.current) navigateToTicketList(createdId.current, { preserveParams: true, filters });
  }

  return (
    <FormModal
      form={form}
      title={editedView ? "Edit ticket view" : "Save ticket view"}
      submitLabel={editedView ? "Update view" : "Save view"}
      submitWhen="valid"
      submitBlockedReason={isBlocked ? <ViewsLimitReachedTooltip isViewShared={shared} /> : undefined}
      footerStart={
        <Link
          href={helpArticleUrl("create-and-manage-ticket-views")}
          target="_blank"
          rel="nofollow noreferrer noopener"
        >
          Need help?
        </Link>
      }
      {...(editedView ? VIEW_UPDATE_MESSAGES : CREATE_MESSAGES)}
      onSubmit={save}
      onDone={finish}
      onClose={closeModal}
    >
      <TextField
        control={form.control}
        name="name"
        labelText="Name"
        placeholder="Enter view name"
        inputSize="sm"
        autoComplete="off"
        data-1p-ignore
        description={canShare ? undefined : "View will be visible only to you"}
      />
      {canShare && (
        <CheckboxField control={form.control} name="shared" description="All teammates will have access">
          Save as shared view
        </CheckboxField>
      )}
      <div className={styles.filters}>
        <Text as="h3" size="sm" bold>
          Applied filters
        </Text>
        <AppliedFiltersDisplay filters={filters} />
      </div>
    </FormModal>
  );
}

/** Stays open when a colleague deletes the view. */
function EditViewForm({ viewId }: { viewId: string }) {
  // Reads the record once at mount, so later changes to it don't reach the open form. If there's
  // no such record at that moment, nothing is rendered.
  const [view] = useState(() => ticketViews.record.read(viewId));
  return view && <SaveViewForm editedView={view} />;
}

/** Saves the list's filters as a new view or, given a `viewId`, renames that view and changes who sees it. */
export function SaveViewModal({ viewId }: { viewId?: string }) {
  return viewId ? <EditViewForm viewId={viewId} /> : <SaveViewForm />;
}
