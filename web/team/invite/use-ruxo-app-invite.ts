/*
 * Gives components two ways to invite: a single invitation that rejects on failure, and a batch
 * that collects successes and failures. Both send through `sendInvitation`, track only what
 * succeeded and refresh the lists afterwards, the batch just once at its end.
 */
import { useLocation } from "react-router";
import { logError } from "@/foundation/observability/log-error";
import { parseEmailList } from "@/foundation/validation/email";
import type { AccountRole } from "@/services/accounts/account-roles";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { RoleAssignment } from "@/services/accounts/accounts.types";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { Product } from "@/services/accounts/products/products";
import { track } from "@/services/analytics/analytics.instance";
import type { InvitationSource } from "@/stores/admin";
import { getAgentId } from "../roles/teammate-identity";
import {
  getFailureCategory,
  getInvitationErrorMessage,
  type Invitation,
  InvitationFailureCategory,
  type InvitationResult,
  refreshInvited,
  type SkipInvitations,
  sendInvitation,
} from "./invitations";

/**
 * A product without an entry here, such as ZideVaz, is tracked without its role.
 */
const ROLE_PROPERTIES: Partial<Record<Product, string>> = {
  [Product.Quintaro]: "invitation_role_quintaro",
  [Product.Fernholt]: "invitation_role_fernholt",
  [Product.Mirrowe]: "invitation_role_mirrowe",
};

/**
 * Expects an address in the form that `getAgentId` returns. If the accounts aren't cached or
 * nobody matches, the result is undefined and `sendInvitation` derives a name.
 */
const findKnownName = (email: string) =>
  accountsQuery
    .read()
    ?.map(accountQuery.read)
    .find((account) => account && getAgentId(account) === email)?.name;

interface InviteOptions {
  invitationSource: InvitationSource;
  selectedInstallationMethod?: string | null;
}

export function useZideVazInvite({ invitationSource, selectedInstallationMethod }: InviteOptions) {
  const { pathname } = useLocation();
  const { data: organization } = organizationQuery.useQuery();

  function reportInvitation(product: Product, role: AccountRole): void {
    const roleProperty = ROLE_PROPERTIES[product];
    track().teammateInvitedToProduct({
      invitation_mode: organization?.invitation_mode,
      invitation_source: invitationSource,
      path: pathname,
      ...(roleProperty && { [roleProperty]: role }),
      ...(selectedInstallationMethod && { selected_installation_method: selectedInstallationMethod }),
    });
  }

  /** Rejects with the service's error. */
  async function inviteTeammate(invitation: Invitation): Promise<void> {
    // A rejection here leaves the function at once, so a failed invitation is neither tracked nor
    // followed by a refresh.
    await sendInvitation(invitation);
    reportInvitation(invitation.product, invitation.role);
    await refreshInvited();
  }

  /** Sends one request for each e-mail address and product, so that each failure can be named. */
  async function inviteTeammates(emails: string, roles: RoleAssignment[], skipped: SkipInvitations = {}) {
    const result: InvitationResult = { successful: [], failed: [] };
    async function inviteToAll(email: string): Promise<void> {
      // One after the other, since the first invitation creates the account that the others add to.
      for (const { product, role } of roles) {
        // With two addresses, two products and one address skipped for one product, three
        // invitations are sent.
        if (skipped[product]?.includes(email)) continue;
        try {
          await sendInvitation({ email, name: findKnownName(email), product, role });
          reportInvitation(product, role);
          result.successful.push({ email, product });
        } catch (error) {
          // A failure is recorded and the loop moves on, so one product's error doesn't keep the
          // address out of the next. Conflicts with another organization are an expected answer
          // and stay out of the error log; uncategorised errors are logged.
          const failureCategory = getFailureCategory(error);
          if (failureCategory !== InvitationFailureCategory.OrgConflict)
            logError(getInvitationErrorMessage(error), error);
          result.failed.push({ email, product, failureCategory });
        }
      }
    }
    // Addresses run side by side, so the results are in order of completion and not in the order
    // typed.
    await Promise.all(parseEmailList(emails).map(inviteToAll));
    await refreshInvited();
    return result;
  }

  return { inviteTeammate, inviteTeammates };
}
