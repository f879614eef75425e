/*
 * Lets admins choose the email domains whose owners may join the organization by themselves. The
 * card is controlled: the switch and the domain list come from the parent, and each change goes
 * back through callbacks as a new value. The add menu offers domains found among the
 * organization's active accounts, narrowed to those that pass an availability check and aren't
 * listed yet.
 */
import { useQueries } from "@tanstack/react-query";
import { uniq } from "es-toolkit";
import { useId } from "react";
import { useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Loader } from "@/design-system/loader/Loader";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useCachedEntities } from "@/foundation/query/hooks";
import { Add } from "@/icons/lib/Add";
import { Close } from "@/icons/lib/Close";
import { Info } from "@/icons/lib/Info";
import { World } from "@/icons/lib/World";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account } from "@/services/accounts/accounts.types";
import { useActiveLoginMethodOption } from "@/services/accounts/organizations/organizations.get-login-methods";
import { MAX_WHITELISTED_DOMAINS } from "@/services/accounts/organizations/organizations.types";
import { domainAvailabilityQuery } from "@/services/accounts/organizations/organizations.whitelisted-domains";
import styles from "../Security.module.css";

/**
 * Collects the domains that can be offered, or tells that they are still loading or couldn't be
 * loaded. It needs the account list first, then one availability check per distinct domain.
 */
function useAvailableDomains(): "pending" | "error" | string[] {
  const list = accountsQuery.useQuery();
  const confirmed = useCachedEntities<Account>(list.data, accountsKeys.get).filter(
    ({ properties }) => properties.active,
  );
  // Takes what follows the last @ in lower case, so Example.COM and example.com become one
  // candidate and are checked once.
  const candidates = uniq(confirmed.map(({ email }) => email.slice(email.lastIndexOf("@") + 1).toLowerCase())).sort();
  const checks = useQueries({ queries: candidates.map(domainAvailabilityQuery.getOptions) });
  // Waits for the list and every check, so the menu doesn't show a partial selection that grows
  // while it is open.
  if ([list, ...checks].some(({ isPending }) => isPending)) return "pending";
  // Nothing is pending any more, so missing data means a failed request. One failed check is
  // enough to report an error for the whole menu. A query that failed but still has earlier data
  // doesn't count.
  if ([list, ...checks].some(({ data }) => data === undefined)) return "error";
  // Results come in the order of the queries, so the check at an index belongs to the candidate at
  // that index.
  return candidates.filter((_, at) => checks[at]?.data);
}

function AddDomainMenu({
  listed,
  disabled,
  onAdd,
}: {
  listed: string[];
  disabled: boolean;
  onAdd: (domain: string) => void;
}) {
  const available = useAvailableDomains();
  // Builds a single disabled row for a message. It is wrapped in an array so that it can stand in
  // for the list of domains.
  const note = (key: string, text: string, isLoading = false): ActionMenuOption[] => [
    {
      key,
      disabled: true,
      element: <ListItem leftNode={isLoading ? <Loader size="sm" /> : undefined}>{text}</ListItem>,
    },
  ];

  function getRows(): ActionMenuOption[] {
    if (available === "pending") return note("loading", "Loading...", true);
    if (available === "error") return note("error", "Couldn't load domains");
    // Filtered here rather than in the hook, so a domain removed from the card can be offered
    // again without another check.
    const unlisted = available.filter((domain) => !listed.includes(domain));
    if (unlisted.length === 0) return note("no-available-domains", "No more domains to add...");
    return unlisted.map((domain) => ({
      key: domain,
      element: <ListItem>{domain}</ListItem>,
      onClick: () => onAdd(domain),
    }));
  }

  const button = (
    <Button size="sm" icon={Add} disabled={disabled}>
      Add domain
    </Button>
  );
  // While disabled, the bare button is returned without a menu around it, so there is nothing to
  // open.
  if (disabled) return button;
  const header = { key: "available-domains-header", groupHeader: true, element: "Domains from confirmed accounts" };
  return (
    <ActionMenu
      aria-label="Add domain"
      placement="bottom-start"
      portal
      options={[header, ...getRows()]}
      triggerRenderer={button}
    />
  );
}

interface DomainWhitelistCardProps {
  isOn: boolean;
  onToggle: (isOn: boolean) => void;
  domains: string[];
  onDomainsChange: (domains: string[]) => void;
  isSaving: boolean;
}

export function DomainWhitelistCard({ isOn, onToggle, domains, onDomainsChange, isSaving }: DomainWhitelistCardProps) {
  const id = useId();
  const navigate = useNavigate();
  // Any value other than "any" counts as a required login method. That locks the switch, the
  // remove buttons and the add menu, and shows the alert with the way to the login settings.
  const hasRequiredMethod = useActiveLoginMethodOption() !== "any";
  const disabled = hasRequiredMethod || isSaving;
  // Reaching the limit blocks only adding; domains can still be removed. The comparison also
  // covers a list that is already longer than the limit.
  const isFull = domains.length >= MAX_WHITELISTED_DOMAINS;

  // Removing the last domain also turns the setting off, so it doesn't stay on with an empty list.
  function remove(domain: string): void {
    onDomainsChange(domains.filter((other) => other !== domain));
    // The prop still holds the list from before the removal, so a length of 1 means that the list
    // is now empty. With two domains, removing one leaves the setting on.
    if (domains.length === 1) onToggle(false);
  }

  return (
    <section aria-labelledby={id} className={styles.card}>
      <div className={styles.row}>
        <div className={styles.grow}>
          <Heading as="h2" size="xs" id={id}>
            Join with allowed domain
          </Heading>
          <Text className={styles.note}>
            Let people from selected business domains join your organization automatically.
          </Text>
        </div>
        <Switch aria-labelledby={id} on={isOn} disabled={disabled} onChange={onToggle} />
      </div>
      {hasRequiredMethod && (
        <Alert
          kind="info"
          actionsLayout="vertical"
          primaryButton={{ children: "Login settings", onClick: () => navigate(SettingsPaths.LOGIN) }}
        >
          This setting can't be enabled if your organization uses a required login method.
        </Alert>
      )}
      {isOn && (
        <>
          <ul className={styles.domains}>
            {(domains.length > 0 ? domains : [undefined]).map((domain) => (
              <li key={domain ?? ""} className={styles.row}>
                <Icon source={World} className={styles.note} />
                <Text bold className={styles.grow}>
                  {domain ?? "No domain added"}
                </Text>
                {domain && (
                  <Button
                    kind="plain"
                    size="sm"
                    icon={Close}
                    aria-label={`Remove ${domain}`}
                    disabled={disabled}
                    onClick={passFocusOn(() => remove(domain))}
                  />
                )}
              </li>
            ))}
          </ul>
          <div className={styles.row}>
            <AddDomainMenu
              listed={domains}
              disabled={disabled || isFull}
              onAdd={(domain) => onDomainsChange([...domains, domain])}
            />
            {isFull && (
              <>
                <Icon source={Info} size="small" className={styles.note} />
                <Text
                  size="sm"
                  className={styles.note}
                >{`You've reached the limit of ${MAX_WHITELISTED_DOMAINS} allowed domains.`}</Text>
              </>
            )}
          </div>
        </>
      )}
    </section>
  );
}
