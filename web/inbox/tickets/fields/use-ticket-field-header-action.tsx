/*
 * Builds the header menu of the ticket info card and the dialog for a new field. Depending on a
 * permission, both menu entries lead either to the external settings page or to this application's
 * dialog and settings. The caller has to render the returned `modal` as well as pass on
 * `headerAction`, since the menu entry merely sets the state that opens the dialog.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import type { DetailsCardHeaderAction } from "@/design-system/details-card/HeaderAction";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Add } from "@/icons/lib/Add";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

/**
 * Loads the dialog's code when it is first rendered, so agents who never open it don't download
 * the form.
 */
const CreateTicketFieldModal = lazyWithRetry(
  async () => (await import("./CreateTicketFieldModal")).CreateTicketFieldModal,
);

const openHelpDeskSettings = () => void openExternalUrl(SettingsPaths.CUSTOM_FIELDS);

/** The ticket info card's menu for admins, and the dialog that it opens. */
export function useTicketFieldHeaderAction() {
  const { resolver: can } = usePermissionResolver();
  const [isModalOpen, setIsModalOpen] = useState(false);
  const navigate = useNavigate();
  const close = () => setIsModalOpen(false);
  // Whoever also has the help desk's own application manages the fields there.
  const usesHelpDeskApp = !can(Permission.AccessToZideVazOnly);

  // The click is tracked before the branch, so it counts for both destinations.
  function startNewField(): void {
    track().ticketCustomFieldsNewFieldButtonClicked({ placement: "inbox" });
    if (usesHelpDeskApp) openHelpDeskSettings();
    else setIsModalOpen(true);
  }

  // The tooltip wraps the menu's trigger through `renderTooltip`, while `tooltipContent` belongs
  // to the single entry.
  const headerAction: DetailsCardHeaderAction = {
    icon: Add,
    actionMenuLabel: "Ticket info ticket field actions",
    renderTooltip: (trigger) => (
      <Tooltip kind="invert" placement="top" portal hoverOnDelay={800} triggerRenderer={trigger}>
        New ticket field
      </Tooltip>
    ),
    options: [
      {
        key: "new",
        element: "New ticket field",
        tooltipContent: "Use ticket fields to add extra information to your tickets.",
        withDivider: true,
        onClick: startNewField,
      },
      {
        key: "manage",
        element: "Manage ticket fields",
        onClick: usesHelpDeskApp ? openHelpDeskSettings : () => void navigate(SettingsPaths.TICKET_FIELDS),
      },
    ],
  };
  // Without the settings permission the action is undefined and there is no menu, so nothing here
  // can open the dialog. The dialog is mounted while it is open, so each opening starts with a
  // fresh form.
  return {
    headerAction: can(Permission.ManageTicketingSettings) ? headerAction : undefined,
    modal: isModalOpen && (
      <LazyDialog onClose={close}>
        <CreateTicketFieldModal onClose={close} />
      </LazyDialog>
    ),
  };
}
