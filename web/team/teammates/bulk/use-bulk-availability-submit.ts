/*
 * Applies one availability to many agents with a single batch update. For each account it first
 * reads the stored agent and builds a request from it, leaving out accounts that have no agent. It
 * then sends the remaining requests together, counts the answers without an error, tracks that
 * number and throws if anyone was left out. Callers can tell a partial result from a complete
 * failure by the class of the error.
 */
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import type { Account } from "@/services/accounts/accounts.types";
import { track } from "@/services/analytics/analytics.instance";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import type { AgentChanges } from "@/services/configuration/agents/agents.instance";
import { useBatchUpdateAgents } from "@/services/configuration/agents/agents.update";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import { getAgentId } from "../../roles/teammate-identity";
import type { WorkSchedulerEntry } from "../../working-hours/working-hours";

interface Availability {
  loginStatus: AgentLoginStatus;
  schedule: WorkSchedulerEntry[];
}

/**
 * Typed as a full Record, so a new login status doesn't compile until it has a name for analytics
 * here.
 */
const ANALYTICS_MODES: Record<AgentLoginStatus, string> = {
  [AgentLoginStatus.AcceptingChats]: "accept_chats",
  [AgentLoginStatus.NotAcceptingChats]: "do_not_accept_chats",
  [AgentLoginStatus.WorkScheduler]: "follow_working_hours",
};

/**
 * Thrown when at least one teammate was updated but not all; the modal tests for this class to
 * choose its message.
 */
export class PartialAvailabilityError extends Error {}

/** Undefined for a teammate without chats. */
async function buildRequest(id: string, { loginStatus, schedule }: Availability): Promise<AgentChanges | undefined> {
  try {
    // What is stored is sent along, so that the agent keeps their time zone and their working hours.
    const { work_scheduler } = await agentQuery.ensure(id);
    // Only the schedule is replaced. The request has no `login_status` in this case.
    if (loginStatus === AgentLoginStatus.WorkScheduler)
      return { id, work_scheduler: { timezone: work_scheduler?.timezone ?? "", schedule } };
    // Without a stored schedule, or with an empty one, the spread adds nothing and only the status
    // is sent.
    return { id, login_status: loginStatus, ...(work_scheduler?.schedule.length && { work_scheduler }) };
  } catch (error) {
    // Only a missing agent is tolerated. Any other failure rejects the `Promise.all` below, so no
    // update is sent for anyone.
    if (isApiError(error) && error.status === HttpStatus.NotFound) return undefined;
    throw error;
  }
}

/** Returns a function that rejects unless every teammate was updated. */
export function useBulkAvailabilitySubmit() {
  const { mutateAsync: updateAgents } = useBatchUpdateAgents();
  return async (availability: Availability, accounts: Account[]): Promise<void> => {
    const built = await Promise.all(accounts.map((account) => buildRequest(getAgentId(account), availability)));
    const requests = built.filter((request) => request !== undefined);
    // `built` has the same order as `accounts`, so filtering by index leaves out the same
    // teammates as in `requests` and keeps both lists parallel.
    const accountIds = accounts.filter((_, at) => built[at]).map(({ account_id }) => account_id);
    const responses = requests.length > 0 ? (await updateAgents({ accountIds, data: { requests } })).responses : [];
    const succeeded = responses.filter((response) => !response?.error).length;
    if (succeeded === 0) throw new Error("No teammate's availability was updated");
    track().chatAvailabilityModeChanged({
      new_availability_mode: ANALYTICS_MODES[availability.loginStatus],
      placement: "bulk_availability_modal",
      target_agent_count: succeeded,
    });
    // Compared with all accounts and not with the requests, so skipped teammates count as not
    // updated. With 5 accounts, one without an agent and one failed answer, 4 requests go out, 3
    // succeed, 3 is tracked, and then this throws.
    if (succeeded < accounts.length) throw new PartialAvailabilityError("Some availabilities were not updated");
  };
}
