/*
 * Lets the user invite several addresses at once to one or more products, each with a role, and
 * then shows what came of it. The modal holds the result: while there is none it shows the form,
 * and once the form reports one, the summary takes its place. The form hook supplies the rows, the
 * selection and the invitations to skip, which go to the invite hook together with the addresses.
 */
import { type ReactNode, useState } from "react";
import type { Control } from "react-hook-form";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { PickerField, TextareaField, useBoundField } from "@/design-system/form/bound-fields";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { noop } from "@/foundation/async/noop";
import { logError } from "@/foundation/observability/log-error";
import { Product } from "@/services/accounts/products/products";
import type {
  AvailableProductsAndRoles,
  ProductInvitation,
} from "@/services/permissions/use-available-products-and-roles";
import { InvitationSource } from "@/stores/admin";
import { ProductLabel } from "../roles/ProductLabel";
import { InvitationSummaryModal } from "./InvitationSummaryModal";
import styles from "./Invite.module.css";
import { InviteLinkButton } from "./InviteLinkButton";
import type { InvitationResult } from "./invitations";
import { type InviteValues, useInviteTeammatesForm } from "./use-invite-teammates-form";
import { useZideVazInvite } from "./use-ruxo-app-invite";

interface InviteTeammatesModalProps {
  availableProductsAndRoles: AvailableProductsAndRoles;
  invitationSource?: InvitationSource;
  /** Reported with invitations that are made while a website is being set up. */
  selectedInstallationMethod?: string;
  heading?: string;
  description?: ReactNode;
  onClose: () => void;
}

export function InviteTeammatesModal(props: InviteTeammatesModalProps) {
  // "Invite more" clears the result, which mounts the form anew instead of returning to the one
  // that was sent.
  const [result, setResult] = useState<InvitationResult>();
  return result ? (
    <InvitationSummaryModal result={result} onInviteMore={() => setResult(undefined)} onClose={props.onClose} />
  ) : (
    <InviteForm {...props} onResult={setResult} />
  );
}

function InviteForm({
  availableProductsAndRoles,
  invitationSource = InvitationSource.TeammatesList,
  selectedInstallationMethod,
  heading = "Invite teammates",
  description = "They'll get an email with a link to join your workspace.",
  onResult,
  onClose,
}: InviteTeammatesModalProps & { onResult: (result: InvitationResult) => void }) {
  const { form, rows, selected, skipInvitations, shouldSkipAllInvitations, hint } =
    useInviteTeammatesForm(availableProductsAndRoles);
  const { inviteTeammates } = useZideVazInvite({ invitationSource, selectedInstallationMethod });

  // Never rejects because of a failed invitation, so the form modal doesn't see an error. Failures
  // travel in the result and are explained by the summary.
  async function send({ emails }: InviteValues): Promise<void> {
    try {
      onResult(await inviteTeammates(emails, selected, skipInvitations));
    } catch (error) {
      logError("[invite-modal] Unexpected error during invitation", error);
      // An unexpected error leaves no outcome for any address. The empty result still replaces the
      // form, and the summary then says "not sent" without listing anybody.
      onResult({ successful: [], failed: [] });
    }
  }

  // The link button suspends while it loads, and its own boundary keeps that wait inside the
  // footer, so that the fields stay usable. Nothing is left to do in onDone, since send has
  // already handed over the result.
  return (
    <FormModal
      form={form}
      title={heading}
      description={description}
      size="medium"
      submitLabel="Send invitations"
      submitDisabled={shouldSkipAllInvitations || selected.length === 0}
      footerStart={
        <ContentBoundary>
          <InviteLinkButton buttonPlacement="invite-teammates-modal" tooltipPlacement="top" />
        </ContentBoundary>
      }
      onSubmit={send}
      onDone={noop}
      onClose={onClose}
    >
      <TextareaField
        control={form.control}
        name="emails"
        labelText="Email addresses"
        placeholder="anna@example.com, ben@example.com"
        description={hint}
        rows={3}
        spellCheck={false}
      />
      {rows.map(({ product }, index) => {
        // A row whose product has no entry here is left out, but only after the index is taken.
        // The index addresses the row's values in the form, so filtering the rows first would bind
        // later products to the wrong values.
        const invitation = availableProductsAndRoles[product];
        return (
          invitation && (
            <InviteProductRoleRow
              key={product}
              control={form.control}
              isOptional={rows.length > 1}
              {...{ product, index, invitation }}
            />
          )
        );
      })}
    </FormModal>
  );
}

interface InviteProductRoleRowProps {
  control: Control<InviteValues>;
  index: number;
  product: Product;
  invitation: ProductInvitation;
  isOptional: boolean;
}

function InviteProductRoleRow({ control, index, product, invitation, isOptional }: InviteProductRoleRowProps) {
  // Bound here and not inside a checkbox field, because the value also enables the role picker.
  const selection = useBoundField<InviteValues, boolean>({ control, name: `productsAndRoles.${index}.isSelected` });
  const isWholeApp = product === Product.ZideVaz;
  // There is no picker when access is merely requested and just one role could be chosen. With two
  // roles, or outside request mode, it shows even if it holds a single option.
  const rolePicker = !(invitation.isRequestMode && invitation.selectableRoles.length === 1) && (
    <PickerField
      control={control}
      name={`productsAndRoles.${index}.role`}
      {...(isWholeApp ? { labelText: "Role" } : { ariaLabel: `Role in ${product}` })}
      options={invitation.selectableRoles}
      disabled={!selection.value}
      searchMode="never"
      floatingStrategy="fixed"
      hideClearButton
    />
  );
  // With no other product to tell it apart from, the role field stands alone, without a product
  // label or checkbox.
  if (isWholeApp && !isOptional) return rolePicker;
  const label = <ProductLabel product={product} />;
  return (
    <div className={styles.product}>
      {isOptional ? (
        <Checkbox checked={selection.value} onChange={({ target }) => selection.onChange(target.checked)}>
          {label}
        </Checkbox>
      ) : (
        label
      )}
      {rolePicker}
    </div>
  );
}
