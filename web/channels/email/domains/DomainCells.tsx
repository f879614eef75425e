/*
 * Renders the status cell and the action menu of a row in the email domains table. Both look up
 * which reply addresses use the domain: the status cell warns when an active domain has none,
 * while the menu blocks deletion when there are some. Opening a dialog goes through the settings
 * store, so the cells only pass on the domain's ID and keep no state of their own.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Loader } from "@/design-system/loader/Loader";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getConfig } from "@/foundation/config/config.instance";
import { isOnDomain } from "@/foundation/links/is-on-domain";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { CircleDashed } from "@/icons/lib/CircleDashed";
import { Delete } from "@/icons/lib/Delete";
import { type EmailDomain, EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import styles from "../table/cells.module.css";

/**
 * Filters the full list of reply addresses by domain ID and returns both the matches and a flag
 * for whether there are any. The list is read with a suspending hook, so a component that calls
 * this needs a Suspense boundary above it.
 */
function useDomainReplyAddressUsage(domainId: string) {
  const replyAddressesThatUseDomain = replyAddresses
    .useSuspenseAll()
    .filter(({ emailDomainID }) => emailDomainID === domainId);
  return { isUsedInReplyAddresses: replyAddressesThatUseDomain.length > 0, replyAddressesThatUseDomain };
}

const Status = ({ children }: { children: ReactNode }) => <div className={styles.line}>{children}</div>;

export function DomainStatusCell({ domain: { ID, name, status } }: { domain: EmailDomain }) {
  const { isUsedInReplyAddresses } = useDomainReplyAddressUsage(ID);
  const openConnectModal = useSettingsStore((state) => state.domains.openConnectModal);
  // Both statuses mean that set-up has not been completed. What the cell shows for them depends on
  // who owns the domain, which is decided below.
  const isUnfinished = status === EmailDomainStatus.New || status === EmailDomainStatus.PendingConfiguration;
  // The service sets the records of its own domains itself.
  const isOwnDomain = isOnDomain(name, getConfig().misc.fernholtMailboxSuffix);

  if (status === EmailDomainStatus.Active) {
    return (
      <Status>
        <Icon source={CheckCircleFilled} size="small" color={DesignToken.ContentBasicPositive} />
        Connected
        {!isUsedInReplyAddresses && <Tag kind="warning" size="sm" value="Not used in reply addresses" />}
      </Status>
    );
  }
  // Must come before the general check for unfinished domains. A new domain under the service's
  // own suffix has nothing for the user to configure, so it shows the waiting note instead of the
  // button to finish setup.
  if (status === EmailDomainStatus.PendingVerification || (isUnfinished && isOwnDomain)) {
    return (
      <Status>
        <Loader size="sm" aria-hidden />
        <div className={styles.note}>
          Confirming domain…
          <Text as="div" size="sm" className={styles.secondary}>
            This may take a few hours. You'll get an email when it's ready.
          </Text>
        </div>
      </Status>
    );
  }
  // Only domains outside the service's own suffix get here. Passing the ID makes the dialog resume
  // this domain rather than start a new one.
  if (isUnfinished) {
    return (
      <Status>
        <Icon source={CircleDashed} size="small" color={DesignToken.ContentBasicSecondary} />
        Setup incomplete
        <LinkButton onClick={() => openConnectModal(ID)}>Finish setup</LinkButton>
      </Status>
    );
  }
  // The last branch is a catch-all: a status that no check above has matched is shown as being
  // deleted. A new status therefore needs its own branch before this point.
  return status === EmailDomainStatus.SetupFailed ? (
    <Status>
      <Icon source={AlertCircle} size="small" color={DesignToken.ContentBasicNegative} />
      Setup failed
    </Status>
  ) : (
    <Status>
      <Loader size="sm" aria-hidden />
      Deleting…
    </Status>
  );
}

export function DomainActionMenu({ domain }: { domain: EmailDomain }) {
  const { isUsedInReplyAddresses, replyAddressesThatUseDomain } = useDomainReplyAddressUsage(domain.ID);
  const openDeleteModal = useSettingsStore((state) => state.domains.openDeleteModal);

  // Returns the reason why the domain cannot be deleted, or undefined when it can. A pending
  // deletion is tested first, so such a domain gets that message even if reply addresses still use
  // it.
  function renderObstacle(): ReactNode {
    if (domain.status === EmailDomainStatus.PendingDeletion) return "This domain is already being deleted.";
    if (!isUsedInReplyAddresses) return undefined;
    return (
      <>
        <Text as="div" bold>
          You cannot delete this domain
        </Text>
        <div>It's used in the following reply addresses:</div>
        {replyAddressesThatUseDomain.map(({ ID, email }) => (
          <div key={ID}>
            <b>{email}</b>
          </div>
        ))}
        <div>Remove these reply addresses and try again.</div>
      </>
    );
  }

  // One value drives both the disabled state and the tooltip, so a blocked action always comes
  // with its explanation.
  const obstacle = renderObstacle();
  return (
    <RowMenu
      subject={domain.name}
      actions={[
        {
          key: "delete",
          label: "Delete",
          testId: "delete-domain-action-item",
          icon: Delete,
          kind: "warning",
          disabled: obstacle !== undefined,
          tooltipContent: obstacle,
          onClick: () => openDeleteModal(domain.ID),
        },
      ]}
    />
  );
}
