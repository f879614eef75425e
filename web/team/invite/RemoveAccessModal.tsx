/*
 * Asks for confirmation, then takes a product away from a teammate through the service that
 * manages it. The product picks both the request and the wording, and ZideVaz counts as deleting
 * the teammate. The removal is tracked only after its requests have succeeded; a rejection goes to
 * the confirm modal instead.
 */
import { useLocation } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { unwrapDeletion } from "@/foundation/http/api-client";
import { Delete } from "@/icons/lib/Delete";
import { AccountRole } from "@/services/accounts/account-roles";
import { accountsClient } from "@/services/accounts/accounts.instance";
import type { Account } from "@/services/accounts/accounts.types";
import { dropProductRole } from "@/services/accounts/products/drop-product-role";
import { Product } from "@/services/accounts/products/products";
import { getRole } from "@/services/accounts/products/roles-by-product";
import { track } from "@/services/analytics/analytics.instance";
import { useDeleteAgent } from "@/services/configuration/agents/agents.access";
import { useDeleteFernholtAgent } from "@/services/fernholt/agents/agents.delete";
import { mirroweTeammatesClient } from "@/services/mirrowe/teammates.instance";
import { getAgentId, getDisplayName } from "../roles/teammate-identity";

/**
 * Each text continues the sentence right after the product's name, hence the leading full stop.
 * Products without an entry, such as Mirrowe, get the general ending about losing access.
 */
const CONSEQUENCES: Partial<Record<Product, string>> = {
  [Product.Quintaro]: ". Agent's chats and stats won't be removed.",
  [Product.Fernholt]: ". Agent’s stats will be removed. Tickets will not be removed.",
};

interface RemoveAccessModalProps {
  account: Account;
  /** Without this application itself, the person is no longer a teammate. */
  product: Product;
  onClose: () => void;
}

export function RemoveAccessModal({ account, product, onClose }: RemoveAccessModalProps) {
  const { pathname } = useLocation();
  // Both hooks run whatever the product is, since hooks can't be called conditionally. Only the
  // matching mutation is started.
  const deleteChatAgent = useDeleteAgent();
  const deleteTicketAgent = useDeleteFernholtAgent();
  const accountId = account.account_id;

  async function removeAccess(): Promise<void> {
    // The chat agent has an id of its own, so it is sent along with the account's id.
    if (product === Product.Quintaro) await deleteChatAgent.mutateAsync({ id: getAgentId(account), accountId });
    else if (product === Product.Fernholt) await deleteTicketAgent.mutateAsync({ accountId });
    else {
      // Mirrowe removes teammates through its own client. Everything else that gets here, ZideVaz
      // included, goes through the accounts service with the product named.
      if (product === Product.Mirrowe) await unwrapDeletion(mirroweTeammatesClient().remove(accountId));
      else await unwrapDeletion(accountsClient().removeAccess(accountId, { mode: "product", product }));
      // Has to follow the deletion: if that rejects, the role isn't dropped for access that still
      // exists.
      await dropProductRole(accountId, product);
    }
    // Read from the account that the modal was given, so it is the role held before the removal.
    const removed_user_role = getRole(account, product) ?? AccountRole.NoRole;
    track().teammateAccessRemoved({ path: pathname, product, removed_user_role });
  }

  const isDeletion = product === Product.ZideVaz;
  const name = <b>{getDisplayName(account)}</b>;
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title={isDeletion ? "Delete teammate?" : `Remove access to ${product}`}
      confirmLabel={isDeletion ? "Delete teammate" : "Remove access"}
      successMessage="Access removed."
      errorMessage="Access remove failed."
      onConfirm={removeAccess}
      onClose={onClose}
    >
      {isDeletion ? (
        <>{name} will be removed from your organization and will lose access to Ruxo App.</>
      ) : (
        <>
          This will permanently remove {name} from <b>{product}</b>
          {CONSEQUENCES[product] ?? " and teammate will lose access to it."}
        </>
      )}
    </ConfirmModal>
  );
}
