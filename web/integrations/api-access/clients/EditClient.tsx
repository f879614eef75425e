/*
 * Loads one client by the id in the address, turns it into form values and saves what has changed.
 * Details and scopes go through two separate mutations, so each is compared with the values the
 * form was opened with and skipped when equal. The overlay finishes after a successful save and
 * stays open otherwise.
 */
import { isEqual } from "es-toolkit";
import { useMemo } from "react";
import { useParams } from "react-router";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { useOverlayActions } from "@/routing/overlay/OverlayLayout";
import { oauthClientQuery } from "@/services/accounts/oauth-clients/clients.list";
import type { OAuthClient } from "@/services/accounts/oauth-clients/clients.types";
import { useSetClientScopes, useUpdateClient } from "@/services/accounts/oauth-clients/clients.update";
import { splitRedirectUris } from "@/services/accounts/oauth-clients/redirect-uris";
import type { AccessScopesModel } from "@/services/accounts/scopes/access-scopes.types";
import { RecordOverlay } from "../RecordOverlay";
import { scopesToSelection, selectionToScopes } from "../scopes/access-scopes-model";
import { useAccessScopesQuery } from "../scopes/use-access-scopes-query";
import { ClientForm } from "./ClientForm";
import { type ClientFormValues, clientSchema, toClientRequest } from "./client-schema";

/**
 * Form values differ from the record: the redirect string becomes a list, and scope names become a
 * selection based on the model. The field for a further address starts empty, and missing scopes
 * count as none.
 */
const toFormValues = ({ name, redirect_uri, type, scopes = [] }: OAuthClient, model: AccessScopesModel) => ({
  name,
  redirectUris: splitRedirectUris(redirect_uri),
  newRedirectUri: "",
  type,
  scopes: scopesToSelection(
    scopes.map(({ scope }) => scope),
    model,
  ),
});

export function EditClient() {
  const { clientId = "" } = useParams();
  const { onClose, onFinish } = useOverlayActions();
  // Suspends until the record is there, so the form below never starts from an empty client.
  const { data: client } = oauthClientQuery.useSuspenseQuery(clientId);
  const scopes = useAccessScopesQuery();
  const { model } = scopes;
  // Memoized so that the saved values remain the same object between renders and are rebuilt when
  // the client or the scopes model changes.
  const form = useSchemaForm({
    schema: clientSchema,
    saved: useMemo(() => toFormValues(client, model), [client, model]),
  });
  const { mutateAsync: update } = useUpdateClient();
  const { mutateAsync: setScopes } = useSetClientScopes();

  async function save(values: ClientFormValues, opened: ClientFormValues): Promise<void> {
    // Both sides are compared as requests, so a difference in the form that doesn't reach the
    // request sends nothing. Renaming "Warehouse sync" to "Stock sync" calls update and skips
    // setScopes.
    const [request, openedRequest] = [toClientRequest(values), toClientRequest(opened)];
    if (!isEqual(request, openedRequest)) await update({ clientId, update: request, opened: openedRequest });
    // Reached only when the update succeeded or wasn't needed, since a failed one throws. Both
    // selections are converted with the same model, which keeps the comparison fair.
    const [granted, openedScopes] = [selectionToScopes(values.scopes, model), selectionToScopes(opened.scopes, model)];
    if (!isEqual(granted, openedScopes)) await setScopes({ clientId, scopes: granted, opened: openedScopes });
  }

  async function submit(): Promise<void> {
    const isDone = await form.submit({
      onSubmit: save,
      successMessage: "OAuth client updated.",
      errorMessage: getUnsavedMessage("OAuth client", "Couldn't update the OAuth client. Try again."),
    });
    // A failed submit leaves the overlay open with the entered values, ready for another try.
    if (isDone) onFinish();
  }

  return (
    <RecordOverlay
      title="Edit OAuth client"
      item="OAuth client"
      isEdit
      isFormStep
      isDirty={form.isDirty}
      isPending={form.isSaving}
      onLeave={onClose}
    >
      <ClientForm
        formMethods={form}
        scopes={scopes}
        isSubmitDisabled={!form.canSubmit("valid-and-changed")}
        submitLabel="Save changes"
        onSubmit={submit}
      />
    </RecordOverlay>
  );
}
