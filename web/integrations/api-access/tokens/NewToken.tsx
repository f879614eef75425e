/*
 * Screen for creating a personal access token: first a form for name and scopes, then, in the same
 * overlay, the token that came back. The form holds a level per row, and on submit the scope model
 * turns it into the comma-separated text that the create call takes. The answer is put into the
 * created state, which alone moves the screen from the form to CreatedToken. Leaving calls onClose
 * before that point and onFinish after it.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { TextField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { useOverlayActions } from "@/routing/overlay/OverlayLayout";
import type { CreatedPersonalAccessToken } from "@/services/accounts/personal-tokens/personal-access-tokens.types";
import { useCreatePersonalToken } from "@/services/accounts/personal-tokens/personal-access-tokens.update";
import type { AccessScopeSelection } from "@/services/accounts/scopes/access-scopes.types";
import { track } from "@/services/analytics/analytics.instance";
import { useTrackApiAccessDetailsFilled } from "../../use-track-integrations-analytics";
import styles from "../ApiAccess.module.css";
import { RecordOverlay } from "../RecordOverlay";
import { AccessScopesField } from "../scopes/AccessScopesField";
import { countSelectedScopes, selectionToScopes } from "../scopes/access-scopes-model";
import { useAccessScopesQuery } from "../scopes/use-access-scopes-query";
import { CreatedToken } from "./CreatedToken";
import { tokenSchema } from "./token-schema";

/**
 * An empty object means that nothing is selected, since a row without access has no entry in a
 * selection.
 */
const EMPTY: { name: string; scopes: AccessScopeSelection } = { name: "", scopes: {} };

export function NewToken() {
  const { onClose, onFinish } = useOverlayActions();
  // Called without a list of exclusions, so every mapped scope that the account can grant is on
  // offer. The default list is a constant, which keeps the model from being rebuilt on each
  // render.
  const scopes = useAccessScopesQuery();
  const form = useSchemaForm({ schema: tokenSchema, saved: EMPTY });
  const { mutateAsync: create } = useCreatePersonalToken();
  // The token must not outlive this screen: it is in no cache, store or address.
  const [created, setCreated] = useState<CreatedPersonalAccessToken>();
  const values = form.watch();
  // A name of spaces alone doesn't count. Scopes are counted against the model, so entries it
  // doesn't know are ignored, and before the scopes have loaded the model is empty, the count is 0
  // and the button stays disabled.
  const isComplete = values.name.trim() !== "" && countSelectedScopes(values.scopes, scopes.model) > 0;
  useTrackApiAccessDetailsFilled("personal_access_token", isComplete);

  const submit = () =>
    form.submit({
      async onSubmit({ name, scopes: selection }) {
        // Lower levels are written out too: a row at modify that offers view and modify
        // contributes "agents:view,agents:modify" if its id is agents.
        const scope = selectionToScopes(selection, scopes.model).join(",");
        // If the call fails, the error leaves this function here: created stays undefined, the
        // form remains on screen and the event below isn't tracked.
        setCreated(await create({ name, scope }));
        track().apiAccessItemCreated({ item_type: "personal_access_token" });
      },
      errorMessage: "Creating personal access token failed.",
      logMessage: "Error creating personal access token:",
    });

  return (
    <RecordOverlay
      title="Create personal access token"
      item="token"
      isFormStep={!created}
      isDirty={form.isDirty}
      isPending={form.isSaving}
      onLeave={created ? onFinish : onClose}
    >
      {created ? (
        <CreatedToken token={created} onClose={onFinish} />
      ) : (
        <Form noValidate labelText="Configure personal access token" className={styles.form} onSubmit={submit}>
          <TextField
            control={form.control}
            name="name"
            labelText="Token name"
            boldLabel
            placeholder="My integration"
            autoComplete="off"
            data-1p-ignore
            autoFocus
            disabled={form.isSaving}
          />
          <AccessScopesField
            control={form.control}
            name="scopes"
            scopes={scopes}
            description="What can this token access and modify?"
            disabled={form.isSaving}
          />
          <div>
            <Button kind="primary" type="submit" loading={form.isSaving} disabled={!isComplete}>
              Create token
            </Button>
          </div>
        </Form>
      )}
    </RecordOverlay>
  );
}
