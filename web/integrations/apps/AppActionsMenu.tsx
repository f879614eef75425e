/*
 * Shows the menu of actions for one application and holds the state that opens its uninstall
 * dialog. The tutorial and installation entries depend on the links that the application carries,
 * while Uninstall is offered in each case. Permission is looked at when the dialog renders, and it
 * decides between the uninstall form and the notice that names who may do it.
 */
import { useState } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { RowMenu } from "@/design-system/table/RowMenu";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { safeLink } from "@/foundation/links/safe-link";
import { invalidateQuery } from "@/foundation/query/single-query";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Book } from "@/icons/lib/Book";
import { Delete } from "@/icons/lib/Delete";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { applicationsKeys } from "@/services/applications/applications.keys";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { openCenteredPopup } from "./open-centered-popup";

/**
 * Both dialogs load on demand: nothing renders them until Uninstall has been clicked, so the menu
 * itself doesn't pull in their code.
 */
const UninstallAppModal = lazyWithRetry(async () => (await import("./UninstallAppModal")).UninstallAppModal);
const UninstallNotAllowedModal = lazyWithRetry(
  async () => (await import("./UninstallNotAllowedModal")).UninstallNotAllowedModal,
);

export function AppActionsMenu({ application }: { application: MarketplaceApp | null }) {
  const canUninstall = usePermission(Permission.ManageIntegrations);
  const [isUninstalling, setIsUninstalling] = useState(false);
  // This return has to stay below the hooks, because React needs the same hooks to run whether or
  // not there is an application.
  if (!application) return null;
  const { name, tutorialUrl, directInstallUrl } = application;
  const close = () => setIsUninstalling(false);

  function finishInstallation(url: string): void {
    openCenteredPopup({
      url,
      windowName: "ruxo-app-installation",
      // The installation goes on in another window, so the cached list of installed applications
      // is invalidated once that window closes; otherwise this page could keep showing the state
      // from before it.
      onClose: () => invalidateQuery(applicationsKeys.listInstalled),
    });
  }

  // An entry whose link is missing or refused by safeLink spreads an empty array, so it leaves no
  // gap or disabled item. An application with neither link gets a menu with Uninstall alone.
  const actions = [
    ...(tutorialUrl && safeLink(tutorialUrl)
      ? [{ key: "open-tutorial", label: "Open tutorial", icon: Book, onClick: () => openExternalUrl(tutorialUrl) }]
      : []),
    ...(directInstallUrl && safeLink(directInstallUrl)
      ? [
          {
            key: "open-direct-install-url",
            label: "Finish installation",
            icon: OpenInNew,
            onClick: () => finishInstallation(directInstallUrl),
          },
        ]
      : []),
    {
      key: "Uninstall",
      label: "Uninstall",
      icon: Delete,
      kind: "warning" as const,
      // Closing sets this back to false and unmounts the dialog, so a reason picked earlier is
      // gone at the next opening.
      onClick: () => setIsUninstalling(true),
    },
  ];
  return (
    <>
      <RowMenu subject={name} triggerLabel="Application actions" actions={actions} />
      {isUninstalling && (
        <LazyDialog onClose={close}>
          {canUninstall ? (
            <UninstallAppModal application={application} onClose={close} />
          ) : (
            <UninstallNotAllowedModal onClose={close} />
          )}
        </LazyDialog>
      )}
    </>
  );
}
