/*
 * Loads one ticket field by the id in the path and opens it in the shared editor. The loader
 * fetches it before the page renders, the component reads it from the same query, and a save sends
 * the changes through useUpdateCustomField.
 */
import { type LoaderFunctionArgs, useParams } from "react-router";
import { Page } from "@/design-system/page/Page";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { customFieldQuery } from "@/services/fernholt/custom-fields/custom-fields.list";
import { useUpdateCustomField } from "@/services/fernholt/custom-fields/custom-fields.update";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { TicketFieldEditor } from "./TicketFieldEditor";

export const handle: RouteHandle = {
  pageTitle: { title: "Edit field | Ticket fields | Settings", description: "Change a ticket field." },
};

/** A save replaces the choices, so the form starts from the stored ones. */
export async function loader({ params: { customFieldID = "" } }: LoaderFunctionArgs) {
  // Awaited, unlike a prefetch, so the form can't start from an older copy. Users without the
  // permission skip the request.
  if (!lacksPermission(Permission.ManageTicketingSettings)) await customFieldQuery.fetch(customFieldID);
  return null;
}

export default function EditTicketFieldRoute() {
  const { customFieldID = "" } = useParams();
  const { data: field } = customFieldQuery.useSuspenseQuery(customFieldID);
  const { mutateAsync } = useUpdateCustomField();
  // The key remounts the editor when the id changes; otherwise the names it reserved on mount
  // would belong to the previous field. The type is fixed once a field exists, so it is taken out
  // of the update.
  return (
    <Page title="Edit ticket field" back={{ to: SettingsPaths.TICKET_FIELDS, label: "Back" }} width="form-sm">
      <TicketFieldEditor
        key={customFieldID}
        field={field}
        returnTo={SettingsPaths.TICKET_FIELDS}
        successMessage="Ticket field updated."
        errorMessage={getUnsavedMessage("field", "Failed to update ticket field.")}
        onSubmit={({ type: _fixed, ...update }, opened) => mutateAsync({ customFieldID, update, opened })}
      />
    </Page>
  );
}
