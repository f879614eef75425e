/*
 * Creates an OAuth client from an empty form, in two steps: first the client, then its scopes. The
 * id of the created client is kept in a ref across attempts, so a retry after a failure in the
 * second step continues with that client instead of creating another.
 */
import { useRef } from "react";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { useOverlayActions } from "@/routing/overlay/OverlayLayout";
import { getClientIdentifier, OAuthClientType } from "@/services/accounts/oauth-clients/clients.types";
import { useCreateClient, useSetClientScopes, useUpdateClient } from "@/services/accounts/oauth-clients/clients.update";
import { track } from "@/services/analytics/analytics.instance";
import { useTrackApiAccessDetailsFilled } from "../../use-track-integrations-analytics";
import { RecordOverlay } from "../RecordOverlay";
import { selectionToScopes } from "../scopes/access-scopes-model";
import { useAccessScopesQuery } from "../scopes/use-access-scopes-query";
import { ClientForm } from "./ClientForm";
import { type ClientFormValues, clientSchema, toClientRequest } from "./client-schema";

/**
 * A constant outside the component, so the form's baseline is the same object on every render.
 */
const EMPTY: ClientFormValues = {
  name: "",
  redirectUris: [],
  newRedirectUri: "",
  type: OAuthClientType.ServerSideApp,
  scopes: {},
};

export function NewClient() {
  const { onClose, onFinish } = useOverlayActions();
  const scopes = useAccessScopesQuery();
  const form = useSchemaForm({ schema: clientSchema, saved: EMPTY });
  const { mutateAsync: create } = useCreateClient();
  const { mutateAsync: update } = useUpdateClient();
  const { mutateAsync: setScopes } = useSetClientScopes();
  // When the scopes couldn't be set, the next attempt goes on with the client that exists by then.
  const createdId = useRef<string>(undefined);
  // A valid form is not enough while the scopes are loading, because save converts the selection
  // with their model.
  const isComplete = form.canSubmit("valid") && !scopes.isPending;
  useTrackApiAccessDetailsFilled("oauth_client", isComplete);

  async function save(values: ClientFormValues): Promise<void> {
    // Say the scopes fail on the first attempt: the id is already stored, so the second attempt
    // updates that client, picking up any edits made in between, and then sets the scopes. If
    // create itself fails, nothing is stored and the next attempt creates again.
    const request = toClientRequest(values);
    if (createdId.current) await update({ clientId: createdId.current, update: request });
    else createdId.current = getClientIdentifier(await create(request));
    const granted = selectionToScopes(values.scopes, scopes.model);
    // A new client without chosen scopes needs no second request.
    if (granted.length > 0) await setScopes({ clientId: createdId.current, scopes: granted });
    // Comes last, so a creation is counted once, after both steps have succeeded.
    track().apiAccessItemCreated({ item_type: "oauth_client" });
  }

  async function submit(): Promise<void> {
    const isDone = await form.submit({
      onSubmit: save,
      successMessage: "OAuth client created.",
      // A function, so the ref is read after the failure, when it tells whether the client exists.
      errorMessage: () =>
        createdId.current
          ? "The OAuth client was created, but its scopes couldn't be set. Try again."
          : "Couldn't create the OAuth client. Try again.",
    });
    if (isDone) onFinish();
  }

  return (
    <RecordOverlay
      title="Create OAuth client"
      item="OAuth client"
      isFormStep
      isDirty={form.isDirty}
      isPending={form.isSaving}
      onLeave={onClose}
    >
      <ClientForm
        formMethods={form}
        scopes={scopes}
        isSubmitDisabled={!isComplete}
        submitLabel="Create client"
        onSubmit={submit}
      />
    </RecordOverlay>
  );
}
