import { DAY, type Workspace } from "../../../core/workspace";
import { createRandom } from "../../history/random";
import { describeCall } from "../api-scopes";

/** Requests of one kind that a token or a client has sent within a moment. */
export interface ApiCall {
  /** Milliseconds since the epoch. */
  at: number;
  /** The API's name. */
  service: string;
  action: string;
  /** The id of the token or client. */
  source: string;
  isSuccess: boolean;
  count: number;
}

const DAYS = 89;
const HOUR = DAY / 24;
const OFFICE_HOURS = { from: 7, to: 18 };

const HABITS = [
  { source: "Greenhouse dashboard", path: "agent/action/list_chats", perHour: 14 },
  { source: "Greenhouse dashboard", path: "reports/chats/total_chats", perHour: 5 },
  { source: "Warehouse sync", path: "agent/action/get_customer", perHour: 9 },
  { source: "Order lookup", path: "agent/action/list_archives", perHour: 7 },
  { source: "Order lookup", path: "configuration/action/list_tags", perHour: 2 },
];

/** The calls of the last three months: busy on weekdays, quiet at night. */
export function createPastCalls({ oauthClients, personalTokens }: Workspace): ApiCall[] {
  const random = createRandom(22);
  const sources = new Map([
    ...oauthClients.map(({ id, name }) => [name, id] as const),
    ...personalTokens.map(({ personal_token_id: id, name }) => [name, id] as const),
  ]);
  const now = Date.now();
  const calls: ApiCall[] = [];
  for (let at = now - DAYS * DAY; at < now - HOUR; at += HOUR) {
    const date = new Date(at);
    const isWeekend = date.getDay() % 6 === 0;
    const isOpen = date.getHours() >= OFFICE_HOURS.from && date.getHours() < OFFICE_HOURS.to;
    for (const { source, path, perHour } of HABITS) {
      const call = describeCall("POST", `/services/quintaro/v3.7/${path}`);
      const count = Math.round(random.around(perHour) * (isOpen ? 1 : 0.1) * (isWeekend ? 0.3 : 1));
      if (!call || count === 0) continue;
      const failed = random.chance(0.12) ? random.between(1, Math.max(1, Math.round(count / 4))) : 0;
      const common = { at, service: call.service, action: call.action, source: sources.get(source) ?? source };
      calls.push({ ...common, isSuccess: true, count });
      if (failed > 0) calls.push({ ...common, isSuccess: false, count: failed });
    }
  }
  return calls;
}
