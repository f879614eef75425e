/*
 * Lets the owner hand the organization to another teammate from their own profile. The section
 * first shows a button, which swaps in a form with a picker of eligible accounts. Confirming runs
 * the transfer, shows a toast and reloads the page after a short delay, so that everything is
 * loaded again under the new ownership.
 */
import { Suspense, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { useSuspenseAccounts } from "@/services/accounts/accounts.list";
import { useTransferOwnership } from "@/services/accounts/accounts.transfer-ownership";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { getRole, isSuspended } from "@/services/accounts/products/roles-by-product";
import { checkAccountsPermission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { toAccountOption } from "../../roles/teammate-identity";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";

/** Leaves time to read the toast. */
const RELOAD_DELAY = 2000;

export function ChangeOwnerSection() {
  const { account, isMe, isOwner } = useTeammate();
  const hasChats = usePermissionResolver().input.products.includes(Product.Quintaro);
  const [isChanging, setIsChanging] = useState(false);
  // Both conditions are needed: the owner's profile seen by somebody else shows nothing, and
  // neither does a viewer's own profile if they aren't the owner.
  if (!isMe || !isOwner) return null;
  // The account list is read inside the form, so only opening the form can suspend. The boundary
  // around it keeps the rest of the section on screen meanwhile.
  return (
    <SettingsSection title="Change owner">
      <Text>
        Make someone else the owner of the organization. {hasChats && "They need to have access to Quintaro. "}
        <ExternalLink href={helpArticleUrl("changing-the-organization-owner/")}>Learn more</ExternalLink>
      </Text>
      {isChanging ? (
        <Suspense fallback={<SkeletonText animated height={36} />}>
          <ChangeOwnerForm ownerId={account.account_id} onClose={() => setIsChanging(false)} />
        </Suspense>
      ) : (
        <div className={styles.stack}>
          <Button onClick={() => setIsChanging(true)}>Change organization owner</Button>
        </div>
      )}
    </SettingsSection>
  );
}

/**
 * Gives the active accounts that may become owner, as picker options.
 */
function useOwnerCandidates() {
  const { resolver: can, input } = usePermissionResolver();
  const hasChats = input.products.includes(Product.Quintaro);
  function isEligible(account: Account): boolean {
    // With Quintaro in use, a suspended account or one without a Quintaro role is out before any
    // other rule is tried.
    if (hasChats && (isSuspended(account) || !getRole(account, Product.Quintaro))) return false;
    if (can("AccessToZideVazOnly")) return getRole(account, Product.ZideVaz) !== undefined;
    // Reaching this line with hasChats set means the Quintaro check above has passed, so that is
    // enough. Without Quintaro, the account itself needs the ManageMyProduct permission.
    return hasChats || checkAccountsPermission(account, "ManageMyProduct");
  }
  return useSuspenseAccounts()
    .filter((account) => account.properties.active && isEligible(account))
    .map(toAccountOption);
}

function ChangeOwnerForm({ ownerId, onClose }: { ownerId: string; onClose: () => void }) {
  const potentialOwners = useOwnerCandidates();
  // The choice starts at the current owner, and "Change owner" stays disabled until it differs, so
  // ownership can't be transferred to the same account.
  const [chosenId, setChosenId] = useState(ownerId);
  const { mutateAsync: transferOwnership } = useTransferOwnership();
  const { run, isPending } = useAsyncAction();

  async function transfer(): Promise<void> {
    // The reload is scheduled only after the transfer has succeeded. A failure leaves the function
    // here, and the form stays open with the choice intact.
    await transferOwnership({ transfer: { account_id: chosenId } });
    setTimeout(() => location.reload(), RELOAD_DELAY);
  }

  const messages = {
    successMessage: "Organization owner changed successfully.",
    errorMessage: "Ownership couldn't be transferred.",
  };
  // Cancel is disabled while the transfer runs, so the form can't be closed halfway through.
  return (
    <>
      <KeyPicker
        id="organizationOwner"
        labelText="Select new owner"
        placeholder="Search teammate"
        noSearchResultText="No eligible teammates"
        searchMode="always"
        hideClearButton
        options={potentialOwners}
        selectedKey={chosenId}
        onChange={setChosenId}
      />
      <Flex gap="var(--spacing-2)">
        <Button disabled={isPending} onClick={onClose}>
          Cancel
        </Button>
        <Button
          kind="primary"
          loading={isPending}
          disabled={chosenId === ownerId}
          onClick={() => run(transfer, messages)}
        >
          Change owner
        </Button>
      </Flex>
    </>
  );
}
