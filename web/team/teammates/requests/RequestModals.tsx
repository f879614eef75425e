/*
 * Two dialogs decide on invitation requests: one approves a selection with a role for each
 * requester, the other rejects a single request. Both freeze the requesters on opening, so the
 * people shown stay the same while the cached accounts change underneath. Whether a request still
 * awaits a decision is instead read from the agent cache at the moment it matters, on submitting
 * and on wording a failure. Approval takes two calls in a fixed order, the roles first and then
 * the approval, and an error in either one fails the whole submission.
 */
import { useState } from "react";
import { z } from "zod";
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { PickerField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { AccountRole } from "@/services/accounts/account-roles";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { Account } from "@/services/accounts/accounts.types";
import { getSelectableRoles } from "@/services/accounts/products/product-role-options";
import { Product } from "@/services/accounts/products/products";
import { getOwnRoles, isAccountOwner } from "@/services/accounts/products/roles-by-product";
import { useBatchApproveAgents, useRejectAgent } from "@/services/configuration/agents/agents.access";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import type { BatchResponses } from "@/services/configuration/agents/agents.instance";
import { useBatchUpdateAgents } from "@/services/configuration/agents/agents.update";
import { getAgentId, getDisplayName } from "../../roles/teammate-identity";
import styles from "./Requests.module.css";

interface RequestModalProps {
  selectedAccountIds: string[];
  onClose: () => void;
}

/** The requesters as they were when the dialog opened: a decision changes or removes their accounts. */
const useRequesters = (ids: string[]): Account[] => useState(() => ids.flatMap((id) => accountQuery.find(id) ?? []))[0];

/**
 * Reads the cache on every call, so the answer can change while a dialog is open. An agent that
 * isn't cached counts as decided, since only an explicit true passes.
 */
const awaitsDecision = (account: Account): boolean => agentQuery.read(getAgentId(account))?.awaiting_approval === true;

/** The message for a decision that failed, perhaps because a colleague has made it while the dialog was open. */
const getFailureMessage = (requesters: Account[], failure: string) => () =>
  requesters.some(awaitsDecision) ? failure : "This request has been decided on already.";

const getChatRole = (account: Account) =>
  getOwnRoles(account).find(({ product }) => product === Product.Quintaro)?.role;

/**
 * The form may hold "" for a role that is still to be chosen: it is a string, as the input type
 * asks, but the enum refuses it with the message. One missing role therefore blocks the whole
 * approval.
 */
const schema = z.object({ roles: z.array(z.string().pipe(z.enum(AccountRole, "Choose a role."))) });

/**
 * A batch call can resolve although single requests in it were refused. The first such error is
 * thrown here, so that the caller stops before its next step and the dialog reports a failure.
 */
function expectNoErrors({ responses }: BatchResponses): void {
  const failure = responses.find((response) => response?.error);
  if (failure) throw new Error("A request of the batch was refused", { cause: failure.error });
}

/**
 * The requesters, their requested roles, the form's roles and the pickers all share one index, so
 * none of these lists may be filtered or reordered alone.
 */
export function ApproveInvitationModal({ selectedAccountIds, onClose }: RequestModalProps) {
  const requesters = useRequesters(selectedAccountIds);
  const viewer = accountQuery.useSuspenseQuery().data;
  // An account owner chooses from the roles open to a vice owner, whatever their own role in
  // chats; anyone else is limited by their chat role, which may be undefined.
  const options = getSelectableRoles(
    Product.Quintaro,
    isAccountOwner(viewer) ? AccountRole.ViceOwner : getChatRole(viewer),
  );
  // The accounts have no role in chats yet.
  const [requested] = useState(() => requesters.map((account) => agentQuery.read(getAgentId(account))?.role));
  // A requested role that the viewer may not grant, or that is unknown, becomes "" and must be
  // chosen by hand. With the options administrator and normal, the requests [normal, viceowner]
  // start as [normal, ""].
  const roles = requested.map((role) => options.find(({ key }) => key === role)?.key ?? "");
  const form = useSchemaForm({ schema, saved: { roles } });
  const { mutateAsync: updateAgents } = useBatchUpdateAgents();
  const { mutateAsync: approveAgents } = useBatchApproveAgents();

  async function approveTeammates(chosen: z.output<typeof schema>): Promise<void> {
    // The role is looked up in the same pass that drops decided requests, while the index still
    // refers to the full list. If the second of three has been decided, the others keep roles[0]
    // and roles[2]; filtering first would give the third person the second one's role.
    const awaiting = requesters.flatMap((account, at) =>
      awaitsDecision(account) ? { id: getAgentId(account), accountId: account.account_id, role: chosen.roles[at] } : [],
    );
    // Without this, an empty batch would end as a success. The throw leads to the message that the
    // request has been decided on already.
    if (awaiting.length === 0) throw new Error("No request awaits a decision");
    const accountIds = awaiting.map(({ accountId }) => accountId);
    const requests = awaiting.map(({ id, role }) => ({ id, role }));
    // The roles go first, so nobody is let in with a role that the viewer didn't choose. If the
    // approval then fails, the request still awaits a decision and submitting again repeats both
    // calls.
    expectNoErrors(await updateAgents({ accountIds, data: { requests } }));
    expectNoErrors(await approveAgents(awaiting));
  }

  return (
    <FormModal
      form={form}
      title="Approve invitation request"
      size="medium"
      submitLabel="Approve"
      successMessage="Invitation approved"
      errorMessage={getFailureMessage(requesters, "Failed to approve invitations")}
      onSubmit={approveTeammates}
      onClose={onClose}
    >
      <ul className={styles.list}>
        {requesters.map((account, at) => (
          <li key={account.account_id} className={styles.request}>
            <DisplayTeammate
              name={getDisplayName(account)}
              email={account.email}
              avatar={account.properties.avatar_url}
            />
            <div className={styles.role}>
              <PickerField
                control={form.control}
                name={`roles.${at}`}
                ariaLabel={`Role of ${getDisplayName(account)}`}
                placeholder="Select role"
                options={options}
                searchMode="never"
                floatingStrategy="fixed"
                hideClearButton
              />
            </div>
          </li>
        ))}
      </ul>
    </FormModal>
  );
}

/**
 * Handles one request: only the first of the selected ids is used.
 */
export function RejectInvitationModal({ selectedAccountIds, onClose }: RequestModalProps) {
  const [requester] = useRequesters(selectedAccountIds);
  const { mutateAsync: reject } = useRejectAgent();
  // Nothing is shown if the account wasn't in the cache on opening. The return has to follow the
  // hooks, which must run on every render.
  if (!requester) return null;
  return (
    <ConfirmModal
      kind="destructive"
      icon={UserUnassign}
      title="Reject request?"
      confirmLabel="Reject request"
      successMessage="Invitation rejected"
      errorMessage={getFailureMessage([requester], "Invitation couldn't be rejected")}
      onConfirm={() => reject({ id: getAgentId(requester), accountId: requester.account_id })}
      onClose={onClose}
    >
      Reject invitation request for {getDisplayName(requester)}?
    </ConfirmModal>
  );
}
