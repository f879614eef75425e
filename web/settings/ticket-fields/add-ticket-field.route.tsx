/*
 * Shows the shared editor without a field, which makes it a form for a new one. The Back link, a
 * save and Cancel all lead to the same place, which the redirectUrl parameter can set.
 */
import { useSearchParams } from "react-router";
import { Page } from "@/design-system/page/Page";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useTicketFieldCreation } from "@/inbox/tickets/fields/use-ticket-field-form";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { TicketFieldEditor } from "./TicketFieldEditor";

export const handle: RouteHandle = {
  pageTitle: { title: "Add field | Ticket fields | Settings", description: "Add a field to your tickets." },
};

export default function AddTicketFieldRoute() {
  const requested = safeAppPath(useSearchParams()[0].get("redirectUrl"));
  // Only paths that begin with the settings root are accepted. A missing parameter, or a path
  // elsewhere in the app, falls back to the list of ticket fields.
  const returnTo = requested?.startsWith(SettingsPaths.ROOT) ? requested : SettingsPaths.TICKET_FIELDS;
  return (
    <Page title="Create ticket field" back={{ to: returnTo, label: "Back" }} width="form-sm">
      <TicketFieldEditor
        returnTo={returnTo}
        submitLabel="Create ticket field"
        successMessage="Ticket field created."
        errorMessage="Failed to create ticket field."
        onSubmit={useTicketFieldCreation("settings")}
      />
    </Page>
  );
}
