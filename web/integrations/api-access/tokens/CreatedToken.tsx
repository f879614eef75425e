/*
 * Shows a newly created personal access token with its account ID and scopes, in one of two forms:
 * the token itself, or a Basic authentication value made from account ID and token. The chosen
 * entry of FORMS drives the selected tab, the panel's label, the field's content and the kind that
 * is tracked on copying. The token arrives as a prop and is not copied into state here.
 */
import { useId, useState } from "react";
import { Tabs } from "@/design-system/tabs/Tabs";
import { Text } from "@/design-system/text/Text";
import { toBasicAuthValue } from "@/services/accounts/personal-tokens/basic-auth-value";
import type { CreatedPersonalAccessToken } from "@/services/accounts/personal-tokens/personal-access-tokens.types";
import { track } from "@/services/analytics/analytics.instance";
import styles from "../ApiAccess.module.css";
import { CreatedSecret } from "../CreatedSecret";
import { PersonalAccessTokensScopes } from "../ScopesCell";
import { SecretField } from "../SecretField";

/**
 * The selected tab is found by comparing these objects by identity, so they have to be created
 * once, outside the component. The key and the analytics kind differ for the encoded form: base64
 * against base64_token.
 */
const FORMS = [
  { key: "token", label: "Token", analyticsKind: "token" },
  { key: "base64", label: "Base64-encoded token", analyticsKind: "base64_token" },
] as const;

// One element, since the description lays out its children side by side.
const TOKEN_DESCRIPTION = (
  <span>
    Use this token as your <b>password</b> in Basic authentication.
  </span>
);
const BASE64_DESCRIPTION =
  "Use this value for Basic authentication instead of username and password. It combines your Account ID and token in Base64-encoded format.";

export function CreatedToken({
  token: { account_id, scope, personal_token },
  onClose,
}: {
  token: CreatedPersonalAccessToken;
  onClose: () => void;
}) {
  const [shown, setShown] = useState<(typeof FORMS)[number]>(FORMS[0]);
  // Both tabs point to the same panel, whose content is swapped. A generated id keeps that link
  // unique within the page.
  const panelId = useId();
  // Value and description have to change together, because the raw token replaces just the
  // password while the encoded value replaces username and password. The field below is keyed by
  // the form, so React mounts a new one on a switch and no state carries over.
  const isToken = shown.key === "token";
  return (
    <CreatedSecret title="Personal access token created!" warningTitle="Save your token now" onClose={onClose}>
      <Text as="dl" className={styles.facts}>
        <dt>Account ID</dt>
        <dd>{account_id}</dd>
        <dt>Access scopes</dt>
        <dd>
          <PersonalAccessTokensScopes scope={scope} />
        </dd>
      </Text>
      <div>
        <Tabs
          aria-label="Forms of the token"
          items={FORMS.map((form) => ({
            key: form.key,
            label: form.label,
            selected: form === shown,
            "aria-controls": panelId,
            onClick: () => setShown(form),
          }))}
        />
        <div id={panelId} role="tabpanel" aria-label={shown.label} className={styles.panel}>
          <SecretField
            key={shown.key}
            label={shown.label}
            value={isToken ? personal_token : toBasicAuthValue(account_id, personal_token)}
            description={isToken ? TOKEN_DESCRIPTION : BASE64_DESCRIPTION}
            onCopy={(method) => track().apiAccessTokenCopied({ kind: shown.analyticsKind, method })}
          />
        </div>
      </div>
    </CreatedSecret>
  );
}
