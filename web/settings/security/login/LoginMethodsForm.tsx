/*
 * Lets an organization choose its login method and blocks the choice until its prerequisite is
 * met. The stored method seeds the form, and the selected one decides the note on its card and
 * whether submitting is possible. Google and Microsoft need a linked account, so linkAccount
 * leaves the page and the choice comes back as a URL parameter, which useReturnFromLinking puts
 * into the form again. Custom SSO needs a stored configuration, made in SamlSettingsForm:
 * `openSetup` is undefined when that modal is closed, empty for a new setup, and holds the
 * configuration for an edit.
 */
import { usePrefetchQuery } from "@tanstack/react-query";
import { type ReactNode, useEffect, useId, useState } from "react";
import { flushSync } from "react-dom";
import { useNavigate, useSearchParams } from "react-router";
import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Icon } from "@/design-system/icon/Icon";
import { OptionCard } from "@/design-system/option-card/OptionCard";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { Tag } from "@/design-system/tag/Tag";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { GoogleLightModeColored } from "@/icons/lib/GoogleLightModeColored";
import { Key } from "@/icons/lib/Key";
import { ShieldLock } from "@/icons/lib/ShieldLock";
import { WindowsLogo } from "@/icons/lib/WindowsLogo";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { externalIdentitiesQuery } from "@/services/accounts/accounts.get-external-identities";
import { ME } from "@/services/accounts/accounts.instance";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import {
  type LoginMethodOption,
  useActiveLoginMethodOption,
} from "@/services/accounts/organizations/organizations.get-login-methods";
import { samlConfigurationQuery } from "@/services/accounts/organizations/organizations.saml";
import type { SamlConfiguration } from "@/services/accounts/organizations/organizations.types";
import { useChangeLoginMethod } from "@/services/accounts/organizations/organizations.update-login-method";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import styles from "../Security.module.css";
import { CHOSEN_METHOD_PARAM, linkAccount } from "./link-account";
import { SamlSettingsForm } from "./SamlSettingsForm";
import { SsoSetupMenu } from "./SsoSetupMenu";

/**
 * Indexed by the values of `option` below, so a new method needs an entry in both.
 */
const METHODS = {
  any: { label: "Any method", icon: Key, description: "Teammates log in with a password, Google, or Microsoft." },
  google: {
    label: "Google",
    icon: GoogleLightModeColored,
    description: "Google login only. Passwords no longer work.",
  },
  microsoft: { label: "Microsoft", icon: WindowsLogo, description: "Microsoft login only. Passwords no longer work." },
  saml: {
    label: "Custom SSO",
    icon: ShieldLock,
    description: "Custom SSO login only. Your organization manages access with added security.",
  },
};

/**
 * Besides validating, this list gives the order of the cards, which are made from
 * `option.options`.
 */
const option = z.enum(["any", "google", "microsoft", "saml"]);
const schema = z.object({ selectedMethod: option });
type Values = z.input<typeof schema>;

/** Selects the method that the user has just linked their account with. */
function useReturnFromLinking(hasSaml: boolean, select: (method: LoginMethodOption) => void): void {
  const chosen = useSearchParams()[0].get(CHOSEN_METHOD_PARAM);
  const writeParams = useSearchParamsWriter();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the parameter is used once.
  useEffect(() => {
    // Also ends the extra run that follows when the parameter is cleared below and `chosen`
    // becomes null.
    if (chosen === null) return;
    // The parameter can hold anything a URL can, and safeParse gives undefined instead of throwing
    // for an unknown value. With "google" the card is selected; with "foo" nothing is; "saml"
    // counts only while its flag is on.
    const method = option.safeParse(chosen).data;
    if (method && (method !== "saml" || hasSaml)) select(method);
    // Cleared even if the value was rejected, so that a reload or a later visit to this history
    // entry doesn't select the method again.
    writeParams({ [CHOSEN_METHOD_PARAM]: null });
  }, [chosen]);
}

export function LoginMethodsForm() {
  // Both requests start here, ahead of the suspending reads. Without this, the first
  // useSuspenseQuery would suspend the component before the next one was reached, and the requests
  // would run one after the other.
  usePrefetchQuery(samlConfigurationQuery.getOptions());
  usePrefetchQuery(externalIdentitiesQuery.getOptions(ME));
  // The method in force, as opposed to `selected`, which is the user's unsaved pick. The "Active"
  // tag and the lock on deleting the SSO setup follow this one.
  const active = useActiveLoginMethodOption();
  const { data: saml } = samlConfigurationQuery.useSuspenseQuery();
  const { data: identities } = externalIdentitiesQuery.useSuspenseQuery(ME);
  const { data: organization } = organizationQuery.useSuspenseQuery();
  // While allowed domains are in use, the cards are disabled and the form can't be submitted. With
  // the flag off, the stored domain_whitelist is ignored.
  const hasConflict = useEnvironmentFlag(EnvironmentFlag.DomainWhitelist) && organization.domain_whitelist === true;
  // With the flag off the Custom SSO card is hidden, unless "saml" is the selected method; then it
  // stays, so the group still shows its selection.
  const hasSaml = useEnvironmentFlag(EnvironmentFlag.LoginMethodSaml);
  const form = useSchemaForm({ schema, saved: { selectedMethod: active } });
  const { value: selected, onChange: select } = useBoundField<Values, LoginMethodOption>({
    control: form.control,
    name: "selectedMethod",
  });
  // Must come after the bound field, whose `select` it calls. Example: "any" is active and the
  // user picks Google without a linked account, so submitting is blocked. After linking, the page
  // opens with the parameter set to "google", the card is selected again, and once the identities
  // include Google the form can be submitted.
  useReturnFromLinking(hasSaml, select);
  const changeMethod = useChangeLoginMethod();
  // An edited setup stays open when a colleague deletes it.
  const [openSetup, setOpenSetup] = useState<{ configuration?: SamlConfiguration }>();
  const navigate = useNavigate();
  const name = useId();

  // The choice returns in the URL, so the browser needn't ask about losing it.
  const dropChoice = () => flushSync(form.discard);

  /** What has to happen before the selected method can be required. */
  function renderPrerequisite(): ReactNode {
    // "any" needs nothing, since it locks nobody out. For "saml" the result is `false` once a
    // configuration exists; callers treat that like null.
    if (selected === "any") return null;
    if (selected === "saml")
      return (
        !saml && (
          <Alert
            kind="warning"
            actionsLayout="vertical"
            primaryButton={{ children: "Set up SSO", onClick: () => setOpenSetup({}) }}
          >
            Connect your identity provider before you require it.
          </Alert>
        )
      );
    // Looks at the current user's own identities, not at those of teammates.
    if (identities.some(({ login_method }) => login_method === selected)) return null;
    // Only "google" and "microsoft" are left at this point, which are the two methods linkAccount
    // accepts.
    const { label } = METHODS[selected];
    return (
      <Alert
        kind="warning"
        actionsLayout="vertical"
        primaryButton={{ children: `Link ${label} account`, onClick: () => linkAccount(selected, dropChoice) }}
      >
        {`Link your ${label} account first, so that you can still log in.`}
      </Alert>
    );
  }
  const prerequisite = renderPrerequisite();
  // An unmet prerequisite takes the place of the email notice, as the change can't be saved yet.
  // With no prerequisite and an unedited form, this is `false` and the card shows no note.
  const note =
    prerequisite ||
    (form.isDirty && <Alert kind="info">All teammates will be notified by email about this change.</Alert>);

  return (
    <SettingsForm
      form={form}
      submitDisabled={hasConflict || Boolean(prerequisite)}
      onSubmit={({ selectedMethod }, opened) =>
        changeMethod.mutateAsync({ option: selectedMethod, opened: opened.selectedMethod })
      }
      successMessage={
        selected === "any" ? "Any login method is now allowed." : `${METHODS[selected].label} login is now required.`
      }
      logMessage={selected === "any" ? "Failed to delete login method" : "Failed to set login method"}
      errorMessage="Couldn't change login method."
    >
      {hasConflict && (
        <Alert
          kind="info"
          actionsLayout="vertical"
          primaryButton={{ children: "Invitations settings", onClick: () => navigate(SettingsPaths.INVITATIONS) }}
        >
          This setting can't be enabled if your organization uses allowed domains.
        </Alert>
      )}
      <div role="radiogroup" aria-label="Login method" data-testid="login-methods" className={styles.stack}>
        {option.options
          .filter((id) => id !== "saml" || hasSaml || selected === "saml")
          .map((id) => (
            <OptionCard
              key={id}
              name={name}
              data-testid={`login-method-${id}`}
              label={
                <>
                  <Icon source={METHODS[id].icon} size="small" />
                  {METHODS[id].label}
                  {id === active && (
                    <Tag kind="success" size="sm">
                      Active
                    </Tag>
                  )}
                </>
              }
              description={METHODS[id].description}
              selected={id === selected}
              disabled={hasConflict}
              rightNode={
                id === "saml" &&
                saml && (
                  <SsoSetupMenu isInForce={active === "saml"} onEdit={() => setOpenSetup({ configuration: saml })} />
                )
              }
              onSelect={() => select(id)}
            >
              {id === selected && note}
            </OptionCard>
          ))}
      </div>
      {openSetup && <SamlSettingsForm {...openSetup} onClose={() => setOpenSetup(undefined)} />}
    </SettingsForm>
  );
}
