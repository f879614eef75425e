/*
 * Modal that checks a token and shows the account and scopes it carries. The token type decides
 * the selected tab, the visible fields and the mutation to call. The result is undefined, the
 * string "wrong" or the checked token, and CheckResult renders the last two. A submit clears the
 * old result before it asks again, and a switch of tabs clears the form as well. The account is
 * read with a suspense query, so a Suspense boundary is needed above this component.
 */
import { useState } from "react";
import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { isClicked } from "@/design-system/focus/go-on-to-field";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Tabs } from "@/design-system/tabs/Tabs";
import { noop } from "@/foundation/async/noop";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { CheckedToken } from "@/services/accounts/personal-tokens/personal-access-tokens.types";
import {
  useCheckAccessToken,
  useCheckPersonalToken,
} from "@/services/accounts/personal-tokens/personal-access-tokens.update";
import { track } from "@/services/analytics/analytics.instance";
import { useTrackApiAccessTokenCheckFilled } from "../../use-track-integrations-analytics";
import styles from "../ApiAccess.module.css";
import { PersonalAccessTokensScopes } from "../ScopesCell";

const TOKEN_TYPES = [
  { key: "personal_access_token", label: "Personal access token" },
  { key: "access_token", label: "Access token" },
] as const;
type TokenType = (typeof TOKEN_TYPES)[number]["key"];

/**
 * One schema serves both tabs. The owner is required even for an access token, whose tab doesn't
 * show that field, so the form has to hold a value for it there too.
 */
const schema = z.object({
  entityId: requiredText("Enter the email address or account ID of the token's owner."),
  token: requiredText("Enter a token."),
});

/**
 * Tells the answer "this token isn't accepted" (status 401) from failures of the check itself,
 * such as a server error.
 */
const isRefused = (error: unknown) => isApiError(error) && error.status === HttpStatus.Unauthorized;

function CheckResult({ result }: { result: CheckedToken | "wrong" }) {
  if (result === "wrong") {
    return (
      <Alert kind="error" variant="inline" title="This token doesn't work">
        It's incomplete, belongs to somebody else, or was deleted.
      </Alert>
    );
  }
  return (
    <Alert kind="success" variant="inline" title="This token works">
      <dl className={styles.facts}>
        <dt>Account ID</dt>
        <dd>{result.account_id}</dd>
        <dt>Access scopes</dt>
        <dd>{result.scope ? <PersonalAccessTokensScopes scope={result.scope} /> : "No scopes"}</dd>
      </dl>
    </Alert>
  );
}

/** Tells whether a token works, and what it may access. */
export function CheckTokenModal({ onClose }: { onClose: () => void }) {
  const { data: me } = accountQuery.useSuspenseQuery();
  const [tokenType, setTokenType] = useState<TokenType>("personal_access_token");
  // Undefined before the first check, while a check runs, and after one that failed for another
  // reason than a refusal.
  const [result, setResult] = useState<CheckedToken | "wrong">();
  // The owner starts as the signed-in account's own email, so checking one's own token takes only
  // the token.
  const form = useSchemaForm({ schema, saved: { entityId: me.email, token: "" } });
  const { mutateAsync: checkPersonalToken } = useCheckPersonalToken();
  const { mutateAsync: checkAccessToken } = useCheckAccessToken();
  const isPersonal = tokenType === "personal_access_token";
  const canSubmit = form.canSubmit("valid");
  useTrackApiAccessTokenCheckFilled(tokenType, canSubmit);

  function switchTo(type: TokenType): void {
    // A switch during a running check would show its answer under the wrong tab. A click on the
    // current tab is ignored too, since going on would wipe what has been typed.
    if (form.isSaving || type === tokenType) return;
    setTokenType(type);
    setResult(undefined);
    // Restores the owner as well as clearing the token. If the user had emptied the owner and then
    // moved to the access token tab, the schema would fail on a field that isn't visible there.
    form.reset({ entityId: me.email, token: "" });
  }

  async function check({ entityId, token }: z.output<typeof schema>): Promise<void> {
    // Cleared before the request, so an earlier verdict doesn't stand next to a token that is
    // still being checked.
    setResult(undefined);
    track().apiAccessTokenChecked({ token_type: tokenType });
    try {
      // The owner goes along for personal tokens only; an access token is checked by itself.
      setResult(await (isPersonal ? checkPersonalToken({ entityId, token }) : checkAccessToken(token)));
    } catch (error) {
      // Only a refusal says something about the token. Other errors are passed on to the form, so
      // that a failed request isn't reported as a token that doesn't work.
      if (!isRefused(error)) throw error;
      setResult("wrong");
    }
  }

  return (
    <FormModal
      form={form}
      size="medium"
      title="Check token"
      description="Verify if your token is correct and has the expected access scopes."
      submitLabel="Check token"
      submitWhen="valid"
      cancelLabel="Close"
      errorMessage="Couldn't check the token. Try again."
      onSubmit={check}
      onDone={noop}
      onClose={onClose}
    >
      <Tabs
        aria-label="Kind of token"
        items={TOKEN_TYPES.map(({ key, label }) => ({
          key,
          label,
          selected: key === tokenType,
          onClick: () => switchTo(key),
        }))}
      />
      {isPersonal && (
        <TextField
          control={form.control}
          name="entityId"
          labelText="Email address or account ID"
          autoComplete="off"
          disabled={form.isSaving}
        />
      )}
      <TextField
        key={tokenType}
        control={form.control}
        name="token"
        autoFocus={isClicked()}
        labelText="Token"
        autoComplete="off"
        spellCheck={false}
        data-1p-ignore
        disabled={form.isSaving}
      />
      {result && <CheckResult result={result} />}
    </FormModal>
  );
}
