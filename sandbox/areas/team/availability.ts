import { Temporal } from "temporal-polyfill";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { AgentLoginStatus, type ConfigurationAgent, Weekday } from "@/services/configuration/configuration.types";
import type { Backend } from "../../core/backend";
import { later } from "../../core/later";
import { setRoutingStatus } from "./routing-status";

const WEEKDAYS = Object.values(Weekday);

function isWorking({ work_scheduler }: ConfigurationAgent, time: number): boolean {
  const { timezone, schedule } = work_scheduler ?? { timezone: "", schedule: [] };
  const now = Temporal.Instant.fromEpochMilliseconds(time).toZonedDateTimeISO(timezone || Temporal.Now.timeZoneId());
  const today = WEEKDAYS[now.dayOfWeek % WEEKDAYS.length];
  const clock = now.toPlainTime().toString({ smallestUnit: "minute" });
  return schedule.some(({ day, enabled, start, end }) => enabled && day === today && start <= clock && clock < end);
}

/** The status that the agent's availability settings ask for. */
function getWantedStatus(agent: ConfigurationAgent, time = Date.now()): RoutingStatus {
  const { login_status } = agent;
  const accepts =
    login_status === AgentLoginStatus.WorkScheduler
      ? isWorking(agent, time)
      : login_status === AgentLoginStatus.AcceptingChats;
  return accepts ? "accepting_chats" : "not_accepting_chats";
}

const isHere = ({ workspace }: Backend, { id }: ConfigurationAgent): boolean =>
  (workspace.routingStatuses.get(id) ?? "offline") !== "offline";

/** Follows a login. That of another tab or after a reload changes nothing. */
export function arrive(backend: Backend, agent: ConfigurationAgent): void {
  if (!isHere(backend, agent)) setRoutingStatus(backend, agent.id, getWantedStatus(agent));
}

export function leave(backend: Backend, agent: ConfigurationAgent): void {
  if (!isHere(backend, agent)) return;
  agent.last_logout = new Date().toISOString();
  setRoutingStatus(backend, agent.id, "offline");
}

/** New working hours hold at once. The other choices are for the next login. */
export function applyWorkingHours(backend: Backend, agent: ConfigurationAgent): void {
  if (agent.login_status === AgentLoginStatus.WorkScheduler && isHere(backend, agent))
    setRoutingStatus(backend, agent.id, getWantedStatus(agent));
}

/** Until the next reset. Between the start and the end of their hours, agents may choose another status. */
export function watchWorkingHours(backend: Backend, since = Date.now()): void {
  later(backend, MS_PER_MINUTE, () => {
    const now = Date.now();
    for (const agent of backend.workspace.agents)
      if (getWantedStatus(agent, since) !== getWantedStatus(agent, now)) applyWorkingHours(backend, agent);
    watchWorkingHours(backend, now);
  });
}
