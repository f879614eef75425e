import { SCOPE_MAPPING } from "@/services/accounts/scopes/scope-mapping";

/** Every scope that a token or a client can be given. */
export const API_SCOPES: string[] = SCOPE_MAPPING.groups.flatMap(({ subsections }) =>
  subsections.flatMap(({ rows }) => rows.flatMap(({ scopes }) => Object.values(scopes))),
);

/** A scope of the past, which existing tokens and clients still hold. */
export const RETIRED_SCOPE = "exports:read";

/** What an action is about, by its name. The first match counts. */
const SUBJECTS: [pattern: RegExp, subject: string][] = [
  [/archives/, "archives"],
  [/canned_response/, "canned-responses"],
  [/routing_status/, "availability"],
  [/propert/, "properties"],
  [/webhook/, "webhooks"],
  [/_tags?$/, "tags"],
  [/\bban|_ban/, "bans"],
  [/agent|bot/, "agents"],
  [/group/, "teams"],
  [/customer/, "customers"],
  [/chat|thread|event|file/, "chats"],
];

const toLevel = (verb: string): string => {
  if (/^(list|get)$/i.test(verb)) return "read";
  return /^(start|create|post)$/i.test(verb) ? "create" : "manage";
};

function findScope(subject: string, verb: string): string | undefined {
  const level = toLevel(verb);
  const scopes = [`${subject}:${level}`, ...(level === "create" ? [`${subject}:manage`] : [])];
  return scopes.find((scope) => API_SCOPES.includes(scope));
}

export interface PublicCall {
  /** The API's name in the usage reports. */
  service: string;
  action: string;
  scope: string;
}

/** Describes a request to a public API; undefined for what only the application itself may call. */
export function describeCall(method: string, path: string): PublicCall | undefined {
  const [, api, action] = path.match(/^\/services\/quintaro\/v[\d.]+\/(agent|configuration)\/action\/(\w+)$/) ?? [];
  if (api && action) {
    const subject = SUBJECTS.find(([pattern]) => pattern.test(action))?.[1];
    const scope = subject && findScope(subject, action.split("_")[0] ?? "");
    return scope ? { service: api === "agent" ? "chats" : "configuration", action, scope } : undefined;
  }
  const [, report] = path.match(/^\/services\/quintaro\/v[\d.]+\/reports\/(.+)$/) ?? [];
  if (report) return { service: "reports", action: report, scope: "reports:read" };
  if (!/^\/services\/fernholt\/v1\/tickets(\/|$)/.test(path)) return undefined;
  const scope = findScope("tickets", method);
  return scope ? { service: "tickets", action: `${method} tickets`, scope } : undefined;
}
