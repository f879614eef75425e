/*
 * Saves the edits of a teammate's details by comparing the form with the values it was opened with
 * and sending only the differences. The name goes first, then the roles outside chats and tickets,
 * and at last the chat and ticket changes side by side. Each request before that last stage is
 * awaited, so a failure there stops everything after it. The signature takes its image transaction
 * along and reports it as used after the update.
 */
import { isUndefined, omitBy } from "es-toolkit";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import type { RoleAssignment } from "@/services/accounts/accounts.types";
import { useSetAccountRoles, useUpdateAccount } from "@/services/accounts/accounts.update";
import { Product } from "@/services/accounts/products/products";
import { useUpdateAgent } from "@/services/configuration/agents/agents.update";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import { toFernholtRole } from "@/services/fernholt/agents/agent-account-role";
import type { FernholtAgentChanges } from "@/services/fernholt/agents/agents.instance";
import { useUpdateFernholtAgent } from "@/services/fernholt/agents/agents.update";
import { awaitAll } from "../await-all";
import { getAgentId } from "../roles/teammate-identity";
import type { TeammateState } from "./teammate-context";
import { getChangedValues, type TeammateDetailsForm } from "./teammate-values";
import { useSaveChattingTeamMemberships, useSaveTicketingTeamMemberships } from "./teams/save-memberships";

/**
 * Undefined stands for an unchanged field and is removed. Values such as false, 0 and null are
 * real changes and stay: a role of undefined beside an autoassignment of false leaves only the
 * latter.
 */
const withoutUnchanged = <Changes extends object>(changes: Changes) => omitBy(changes, isUndefined);
const hasEntries = (changes: object) => Object.keys(changes).length > 0;

interface SignatureTransaction {
  /**
   * May be undefined even though the signature has changed. The update then goes out without a
   * transactionID.
   */
  id: string | undefined;
  /** The service ends a transaction when it takes its files. */
  onUsed: () => void;
}

/** Returns a function that sends each changed field to the service that holds it. A retry sends only what is left. */
export function useSaveTeammate({ account, editorRights }: TeammateState, transaction: SignatureTransaction) {
  const id = account.account_id;
  const agentId = getAgentId(account);
  const { mutateAsync: updateAccount } = useUpdateAccount();
  const { mutateAsync: setRoles } = useSetAccountRoles();
  const { mutateAsync: updateChatAgent } = useUpdateAgent();
  const { mutateAsync: updateTicketAgent } = useUpdateFernholtAgent();
  const saveChattingTeams = useSaveChattingTeamMemberships(agentId);
  const saveTicketingTeams = useSaveTicketingTeamMemberships(id, editorRights);

  return async (values: TeammateDetailsForm, opened: TeammateDetailsForm): Promise<void> => {
    const changed = getChangedValues(opened, values);
    // The chat and ticket roles are split off because they travel with the agent updates of their
    // own services. With unchanged roles both are undefined and otherRoles is empty.
    const { [Product.Quintaro]: chatRole, [Product.Fernholt]: ticketRole, ...otherRoles } = changed.roles ?? {};

    async function saveChats(): Promise<void> {
      const changes = withoutUnchanged({
        role: chatRole,
        max_chats_count: changed.maxChatsCount,
        login_status: changed.loginStatus,
        // The edits of a hidden editor haven't been checked.
        work_scheduler: values.loginStatus === AgentLoginStatus.WorkScheduler ? changed.workScheduler : undefined,
        email_subscriptions: changed.emailSubscriptions,
      });
      const { maxChatsCount: max_chats_count, workScheduler: work_scheduler } = opened;
      if (hasEntries(changes)) {
        const data = { ...changes, id: agentId };
        await updateChatAgent({ accountId: id, data, opened: { max_chats_count, work_scheduler } });
      }
      // Runs even if the agent itself had no changes. If the agent update fails, the teams are not
      // attempted.
      if (changed.chatGroupIds) await saveChattingTeams(opened.chatGroupIds, changed.chatGroupIds);
    }

    async function saveTickets(): Promise<void> {
      // Teams come first, since tickets are auto-assigned within them.
      if (changed.ticketTeamIds) await saveTicketingTeams(opened.ticketTeamIds, changed.ticketTeamIds);
      const { signature } = changed;
      // The signature is sent both as rich text and as plain text. The transaction ID is tied to a
      // changed signature, so a waiting transaction alone doesn't cause a request.
      const data = withoutUnchanged<FernholtAgentChanges>({
        roles: ticketRole && [toFernholtRole(ticketRole)],
        autoassignment: changed.autoassignment,
        autoassignmentTeamIDs: changed.autoassignmentTeamIDs,
        emailNotificationsActive: changed.emailNotificationsActive,
        signature: signature && { richTextObj: signature, text: getPlainText(signature) },
        transactionID: signature && transaction.id,
      });
      if (hasEntries(data)) await updateTicketAgent({ id, data, openedSignature: opened.signature });
      // Comes after the awaited update, so a failed one leaves the transaction for the retry. A
      // save without a new signature leaves it alone as well.
      if (signature) transaction.onUsed();
    }

    // An unchanged name is undefined and is skipped, as is an empty one.
    if (changed.name) await updateAccount({ id, data: { name: changed.name.trim() }, opened: { name: opened.name } });
    // A role in the application as a whole also sets those in chats and tickets, so it must not come last.
    const roles = Object.entries(otherRoles).map(([product, role]) => ({ product, role }) as RoleAssignment);
    // Awaited before the chat and ticket updates start. If the application role and the chat role
    // both change, the chosen chat role is written last and holds.
    if (roles.length > 0) await setRoles({ id, roles });
    await awaitAll([saveChats(), saveTickets()]);
  };
}
