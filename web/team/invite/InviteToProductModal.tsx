/*
 * Invites one existing teammate to a product with a role picked from those on offer. The roles
 * come from the product and the highest role allowed, and the form starts with the first of them.
 * Submitting passes the teammate's email and name, the product and the role to the invite hook,
 * whose rejection is turned into a message.
 */
import { z } from "zod";
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { RadioGroupField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { getSelectableRoles } from "@/services/accounts/products/product-role-options";
import { Product } from "@/services/accounts/products/products";
import { InvitationSource } from "@/stores/admin";
import { ProductLabel } from "../roles/ProductLabel";
import { getDisplayName } from "../roles/teammate-identity";
import { usesChatsElsewhere } from "./invitations";
import { useZideVazInvite } from "./use-ruxo-app-invite";

/**
 * Accepts each value of AccountRole, not just those on offer for the product. The radio options
 * are what narrows the choice.
 */
const schema = z.object({ role: z.enum(AccountRole) });

/**
 * Only a teammate who is tied to another organization gets an explanation, as trying again
 * wouldn't help there. Other errors share the general message.
 */
const describeFailure = (error: unknown) =>
  usesChatsElsewhere(error)
    ? "Teammate already uses Quintaro in another organization. You can only use Quintaro in one organization."
    : "Teammate invitation failed.";

interface InviteToProductModalProps {
  account: Account;
  product: Product;
  /** The highest role on offer. */
  defaultRole: AccountRole | undefined;
  onClose: () => void;
}

/** Gives a teammate access to one more product, or to this application as a whole. */
export function InviteToProductModal({ account, product, defaultRole, onClose }: InviteToProductModalProps) {
  const roles = getSelectableRoles(product, defaultRole);
  // Without a role on offer the form falls back to NoRole, which the schema would let through.
  // Submitting is disabled in that case, so it can't be sent.
  const form = useSchemaForm({ schema, saved: { role: roles[0]?.key ?? AccountRole.NoRole } });
  const { inviteTeammate } = useZideVazInvite({ invitationSource: InvitationSource.TeammateDetails });
  const { email, name } = account;
  return (
    <FormModal
      form={form}
      title={product === Product.ZideVaz ? "Assign role" : `Invite to ${product}`}
      submitLabel="Invite"
      submitDisabled={roles.length === 0}
      successMessage="Teammate invited."
      errorMessage={describeFailure}
      onSubmit={({ role }) => inviteTeammate({ email, name, product, role })}
      onClose={onClose}
    >
      <ProductLabel product={product} />
      <DisplayTeammate name={getDisplayName(account)} email={email} avatar={account.properties.avatar_url} />
      <RadioGroupField
        control={form.control}
        name="role"
        labelText="Role"
        options={roles.map(({ key, name, secondaryText }) => ({ value: key, label: name, description: secondaryText }))}
      />
    </FormModal>
  );
}
