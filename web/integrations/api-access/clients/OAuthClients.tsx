/*
 * Lists the organization's OAuth clients and runs the dialogs for deleting them and for removing
 * unsupported scopes. The webhook manager client is filtered out first, and the rest are checked
 * for incompatible scopes. One state value holds the dialog opened from the page, while a search
 * parameter holds the one that must be settled before editing. Creating and editing happen at
 * other addresses, reached by navigation.
 */
import { useState } from "react";
import { useNavigate, useSearchParams } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { ApiAccessPaths, UPDATE_REQUIRED_PARAM } from "@/foundation/paths/api-access-paths";
import { Add } from "@/icons/lib/Add";
import { Apps } from "@/icons/lib/Apps";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { getClientIdentifier } from "@/services/accounts/oauth-clients/clients.types";
import { useDeleteClient } from "@/services/accounts/oauth-clients/clients.update";
import { useIncompatibleOAuthClients } from "@/services/accounts/oauth-clients/use-incompatible-oauth-clients";
import { isWebhookManagerClient } from "@/services/accounts/oauth-clients/webhook-manager-client";
import { track } from "@/services/analytics/analytics.instance";
import styles from "../ApiAccess.module.css";
import { ApiAccessDeleteModal } from "../ApiAccessDeleteModal";
import { useApiAccessElementTracking } from "../use-api-access-element-tracking";
import { ClientsTable } from "./ClientsTable";
import { RemoveScopesModal } from "./RemoveScopesModal";

const ITEM_TYPE = "oauth_client";

/**
 * The ref ties the alert's wrapper to the element tracking. As the component is mounted just while
 * the alert is shown, the hook has no hidden alert to deal with.
 */
function UnsupportedScopesAlert({ onRemove }: { onRemove: () => void }) {
  const { ref } = useApiAccessElementTracking({
    element_type: "alert",
    name: "unsupported_scopes",
    placement: "oauth_clients",
    position: 1,
  });
  return (
    <div ref={ref}>
      <Alert
        kind="error"
        title="Your OAuth clients use unsupported scopes"
        primaryButton={{ kind: "primary", children: "Remove scopes", onClick: onRemove }}
      >
        Remove unsupported scopes to avoid authorization issues.
      </Alert>
    </div>
  );
}

/**
 * Returns the click handler shared by the empty state and the list header. The placement tells the
 * two apart in analytics, and the event is sent before the navigation leaves the page.
 */
function useCreateClient(placement: "empty_state" | "list") {
  const navigate = useNavigate();
  return () => {
    track().apiAccessCreationStarted({ item_type: ITEM_TYPE, placement });
    void navigate(ApiAccessPaths.NEW_OAUTH_CLIENT);
  };
}

function NoClients() {
  return (
    <EmptyState
      centered
      icon={<Icon source={Apps} />}
      title="Let apps sign users in with Ruxo"
      description="Create an OAuth client for an application that works on behalf of your teammates."
      actions={
        <Button kind="primary" onClick={useCreateClient("empty_state")}>
          Create client
        </Button>
      }
    />
  );
}

/** The dialog of the list that is open, with the client that it is about. */
type OpenModal = { type: "delete" | "row_tag"; clientId: string } | { type: "alert"; isRetrying: boolean };

export function OAuthClients() {
  const navigate = useNavigate();
  const [searchParams] = useSearchParams();
  const writeParams = useSearchParamsWriter();
  const { data: all } = oauthClientsQuery.useSuspenseQuery();
  // The manager client belongs to the webhooks and is not offered for editing or deletion here. An
  // organization that has no other client therefore gets the empty state.
  const clients = all.filter((client) => !isWebhookManagerClient(client));
  // Failed ids are clients whose check gave no answer, kept apart from those known to be
  // incompatible.
  const { incompatibleClientIds, failedClientIds, isPending, retryFailedClients } = useIncompatibleOAuthClients(
    clients.map(getClientIdentifier),
  );
  const createClient = useCreateClient("list");
  const { mutateAsync: remove } = useDeleteClient();
  const [modal, setModal] = useState<OpenModal>();
  const close = () => setModal(undefined);

  // This dialog lives in the address, so a link or a reload can open it. It is shown only if the
  // id is among the incompatible ones; an outdated or unknown id opens nothing.
  const updatedId = searchParams.get(UPDATE_REQUIRED_PARAM);
  // Called without an id, it writes undefined for the parameter, which is how the dialog is
  // dismissed.
  const setUpdateRequired = (clientId?: string) => writeParams({ [UPDATE_REQUIRED_PARAM]: clientId });

  // Opens the dialog in its checking state first, so the click has a visible effect while the
  // failed checks are repeated.
  async function openRemoveAll(): Promise<void> {
    setModal({ type: "alert", isRetrying: true });
    await retryFailedClients();
    // The user may have closed the dialog or opened another during the wait. The update looks at
    // the current one and leaves anything but the alert's dialog alone, so a closed dialog doesn't
    // come back.
    setModal((current) => (current?.type === "alert" ? { type: "alert", isRetrying: false } : current));
  }

  // An incompatible client can't go straight to the form: its unsupported scopes must be removed
  // first, and the edit page opens once the removal reports isDone. Other clients open at once.
  function edit(clientId: string): void {
    if (incompatibleClientIds.includes(clientId)) setUpdateRequired(clientId);
    else void navigate(ApiAccessPaths.EDIT_OAUTH_CLIENT(clientId));
  }

  // Tracks the start of a deletion, not its outcome; the client is removed after confirmation in
  // the dialog.
  function startDeletion(clientId: string): void {
    track().apiAccessDeletionStarted({ item_type: ITEM_TYPE });
    setModal({ type: "delete", clientId });
  }

  // Must stay below the hooks, which have to run in the same order on every render, whether or not
  // there are clients.
  if (clients.length === 0) return <NoClients />;
  // The alert waits for the checks to end and counts failed ones too: with 0 incompatible and 1
  // failed client it appears, and its button repeats the failed check. The dialog then receives
  // the current incompatible ids, so clients found by the retry are included.
  return (
    <div className={styles.list}>
      {!isPending && incompatibleClientIds.length + failedClientIds.length > 0 && (
        <UnsupportedScopesAlert onRemove={openRemoveAll} />
      )}
      <div className={styles.list__header}>
        <Heading as="h2" size="xs">
          Your OAuth clients
        </Heading>
        <Button kind="primary" size="sm" icon={Add} onClick={createClient}>
          New client
        </Button>
      </div>
      <ClientsTable
        clients={clients}
        incompatibleIds={incompatibleClientIds}
        onUpdateScopes={(clientId) => setModal({ type: "row_tag", clientId })}
        onEdit={edit}
        onDelete={startDeletion}
      />
      {modal?.type === "delete" && (
        <ApiAccessDeleteModal
          itemType={ITEM_TYPE}
          label="OAuth client"
          description="This action cannot be undone. All access tokens issued for this client will be revoked, and any integration using it will lose access."
          onDelete={() => remove({ clientId: modal.clientId })}
          onClose={close}
        />
      )}
      {modal?.type === "row_tag" && (
        <RemoveScopesModal placement="row_tag" clientIds={[modal.clientId]} onRemoved={close} onClose={close} />
      )}
      {modal?.type === "alert" && (
        <RemoveScopesModal
          placement="alert"
          clientIds={incompatibleClientIds}
          isChecking={modal.isRetrying}
          onRemoved={close}
          onClose={close}
        />
      )}
      {updatedId && incompatibleClientIds.includes(updatedId) && (
        <RemoveScopesModal
          placement="update_required"
          clientIds={[updatedId]}
          onRemoved={({ isDone }) =>
            isDone ? void navigate(ApiAccessPaths.EDIT_OAUTH_CLIENT(updatedId)) : setUpdateRequired()
          }
          onClose={() => setUpdateRequired()}
        />
      )}
    </div>
  );
}
