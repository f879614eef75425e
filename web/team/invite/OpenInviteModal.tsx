/*
 * Connects the admin store to the invite modal, and renders nothing for somebody who can't invite
 * teammates.
 */
import { useAvailableProductsAndRoles } from "@/services/permissions/use-available-products-and-roles";
import { useAdminStore } from "@/stores/admin";
import { InviteTeammatesModal } from "./InviteTeammatesModal";

/** The invitation that a screen has asked for through `useAdminStore`. */
export function OpenInviteModal() {
  const { invitationSource, invitationDetails, closeModal } = useAdminStore();
  const { availableProductsAndRoles, canInviteTeammates } = useAvailableProductsAndRoles();
  // The props after the spread win over the stored details. Null becomes undefined because only
  // undefined lets the modal's default source apply.
  return (
    canInviteTeammates && (
      <InviteTeammatesModal
        {...invitationDetails}
        availableProductsAndRoles={availableProductsAndRoles}
        invitationSource={invitationSource ?? undefined}
        onClose={closeModal}
      />
    )
  );
}
