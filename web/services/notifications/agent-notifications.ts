/*
 * Answers what the current agent has chosen about notifications and sounds. One private lookup
 * reads the agent's list of keys and may reject; the exported functions go through a handler that
 * logs the failure and returns a default.
 */
import { logError } from "@/foundation/observability/log-error";
import { getCurrentAgentEmail } from "../accounts/get-current-agent-email";
import { agentQuery } from "../configuration/agents/agents.get";
import { AgentNotificationKey } from "../configuration/configuration.types";

async function hasNotification(key: AgentNotificationKey): Promise<boolean> {
  const agentId = getCurrentAgentEmail();
  // Without a current agent there is nothing to look up, and the notification counts as off.
  if (!agentId) return false;
  const agent = await agentQuery.ensure(agentId);
  return agent.notifications?.includes(key) ?? false;
}

/** Whether the agent has enabled a notification. Never rejects: a failed lookup counts as off. */
export async function isAgentNotificationEnabled(key: AgentNotificationKey): Promise<boolean> {
  try {
    return await hasNotification(key);
  } catch (error) {
    logError("Failed to check agent notification preference:", error);
    return false;
  }
}

export async function areSoundsEnabled(): Promise<boolean> {
  // The preference is a mute, so the answer is reversed: after a failed lookup sounds stay on.
  return !(await isAgentNotificationEnabled(AgentNotificationKey.MuteAllSounds));
}

export async function isRepeatSoundEnabled(): Promise<boolean> {
  try {
    // Uses the bare lookup, so that the log entry can name this preference.
    return await hasNotification(AgentNotificationKey.RepeatSoundNotifications);
  } catch (error) {
    logError("Failed to check RepeatSoundNotifications preference:", error);
    return false;
  }
}
