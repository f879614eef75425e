import { redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { getOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { useUiPreferencesStore } from "@/stores/ui-preferences";

export const ACTIVATION_PARAM = "activate";

/** What a link to the playground offers: an agent as a backup for busy hours, or to be reminded of that later. */
const ACTIVATIONS = ["backup", "backup-reminder"] as const;

export function parseActivationParam(search: string) {
  const values = new URLSearchParams(search).getAll(ACTIVATION_PARAM);
  return ACTIVATIONS.find((activation) => values.includes(activation));
}

export const backupReminderKey = (accountId: string, agentId: string): string => `${accountId}:${agentId}`;

/** Whether the user wanted to be reminded of turning on this agent. Reads only what is cached. @public */
export function isBackupReminderPending(agentId: string): boolean {
  const account = accountQuery.read(ME);
  if (!account || aiAgentQuery.read(agentId)?.enabled !== false) return false;
  const { backupReminders } = useUiPreferencesStore.getState();
  return backupReminders[backupReminderKey(account.account_id, agentId)] === "pending";
}

async function canTurnOn(agentId: string): Promise<boolean> {
  const [{ enabled }, canManage] = await Promise.all([
    aiAgentQuery.ensure(agentId),
    checkPermission(Permission.ManageAiAgents),
  ]);
  return !enabled && canManage;
}

function removeReminderParam(url: URL): string {
  url.searchParams.delete(ACTIVATION_PARAM, "backup-reminder");
  return stripBasename(url.pathname) + url.search;
}

/** The parameter `backup` stays in the URL, where the playground reads it. */
export const playgroundTabLoader = signedInLoader(async ({ params: { agentId = "" }, request }) => {
  const url = new URL(request.url);
  const activation = parseActivationParam(url.search);
  if (!activation) return null;
  if (activation === "backup") {
    if (await canTurnOn(agentId)) getOnboardingModalsStore().getState().markBlockedRouteEncountered();
    return null;
  }
  const [isDue, { account_id: accountId }] = await Promise.all([canTurnOn(agentId), accountQuery.ensure()]);
  if (isDue) useUiPreferencesStore.getState().setBackupReminder(backupReminderKey(accountId, agentId), "pending");
  return redirect(removeReminderParam(url));
});
