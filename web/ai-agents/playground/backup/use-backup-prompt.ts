/*
 * Decides whether to offer Backup for an agent, and whether to remind the user of it. The open
 * prompt lives in a URL parameter, and the reminder in the preferences store. Neither shows for an
 * agent that is on, or to a user who can't manage agents. Closing the prompt leaves a reminder,
 * while completing it ends the reminder.
 */
import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useUiPreferencesStore } from "@/stores/ui-preferences";
import { ACTIVATION_PARAM, backupReminderKey, parseActivationParam } from "../activation";

/** Offers to turn on an agent that is off as a backup, now or after some tests. */
export function useBackupPrompt({ id, enabled }: { id: string; enabled: boolean }) {
  const canManage = useCanManageAiAgents();
  const [params] = useSearchParams();
  const writeParams = useSearchParamsWriter();
  const { account_id: accountId } = accountQuery.useSuspenseQuery(ME).data;
  const key = backupReminderKey(accountId, id);
  // Undefined for an account and agent without an entry, which counts as no reminder.
  const reminder = useUiPreferencesStore(({ backupReminders }) => backupReminders[key]);

  const canTurnOn = !enabled && canManage;
  // Writes through getState, so that calling it needs no further subscription to the store.
  const remember = (state: "pending" | "dismissed") => useUiPreferencesStore.getState().setBackupReminder(key, state);
  const hidePrompt = () => writeParams({ [ACTIVATION_PARAM]: null });
  return {
    showPrompt: canTurnOn && parseActivationParam(params.toString()) === "backup",
    showReminder: canTurnOn && reminder === "pending",
    openPrompt: () => writeParams({ [ACTIVATION_PARAM]: "backup" }),
    closePrompt(): void {
      remember("pending");
      hidePrompt();
    },
    completePrompt(): void {
      remember("dismissed");
      hidePrompt();
    },
    dismissReminder: () => remember("dismissed"),
  };
}
