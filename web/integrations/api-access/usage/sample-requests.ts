/*
 * Holds the catalogue of sample requests and what is needed to show them: the scopes, the matching
 * curl command and the text for a response status. A request is looked up by its id, and its path
 * is then joined to the configured API address to make the command.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { SAMPLE_BODY } from "@/services/platform-dashboard/sample-request.send";

export interface SampleRequest {
  id: string;
  label: string;
  description: string;
  details?: string;
  /** Below the address of the public API. */
  path: string;
  /**
   * An object or an array, since some of the methods answer with a bare list.
   */
  exampleResponse: object;
}

/**
 * Kept apart from the list because it is both the first entry and the fallback of
 * `findSampleRequest`.
 */
const DEFAULT: SampleRequest = {
  id: "list_archives",
  label: "List archived chats",
  description: "Returns your closed chats with their messages, the newest first.",
  details: "Use it to bring transcripts into your own tools, or to search them your way.",
  path: "v3.6/agent/action/list_archives",
  exampleResponse: {
    chats: [
      { id: "PJ0MRSHTDG", users: [{ id: "ada", name: "Ada Lind" }], thread: { id: "K600PKZON8", active: false } },
    ],
    found_chats: 1,
  },
};

/**
 * Ids have to be unique, since the lookup takes the first match. A new request may also need its
 * scope added to `SAMPLE_SCOPES`, or a token made for the samples won't cover it.
 */
export const SAMPLE_REQUESTS: readonly SampleRequest[] = [
  DEFAULT,
  {
    id: "list_chats",
    label: "List chats",
    description: "Returns a summary of the latest chats that you may see, open ones among them.",
    path: "v3.6/agent/action/list_chats",
    exampleResponse: {
      chats_summary: [{ id: "PJ0MRSHTDG", last_thread_summary: { id: "K600PKZON8", active: true } }],
      found_chats: 1,
    },
  },
  {
    id: "list_agents",
    label: "List teammates",
    description: "Returns the teammates who answer chats, with their roles and teams.",
    path: "v3.6/configuration/action/list_agents",
    exampleResponse: [{ id: "nora@example.com", name: "Nora", role: "administrator" }],
  },
  {
    id: "list_groups",
    label: "List teams",
    description: "Returns the teams that chats can be routed to.",
    path: "v3.6/configuration/action/list_groups",
    exampleResponse: [{ id: 1, name: "Sales", language_code: "en" }],
  },
  {
    id: "list_tags",
    label: "List tags",
    description: "Returns the tags that chats can get, with the teams that use them.",
    path: "v3.6/configuration/action/list_tags",
    exampleResponse: [{ name: "delivery", group_ids: [0] }],
  },
];

/**
 * An unknown id gives the default request, so callers needn't handle a missing one.
 */
export const findSampleRequest = (id: string): SampleRequest =>
  SAMPLE_REQUESTS.find((request) => request.id === id) ?? DEFAULT;

/** What the sample requests need. */
export const SAMPLE_SCOPES = ["archives:read", "chats:read", "agents:read", "teams:read", "tags:read"];

/** The request as a command. Credentials are left for the reader to fill in, since commands end up in histories. */
export function toCurlCommand({ path }: SampleRequest): string {
  // The lines are joined with a backslash and a line break, so the shell reads them as one
  // command. The body stands in single quotes, which means `SAMPLE_BODY` must not contain one.
  const url = joinUrl(path, getConfig().api.quintaro);
  return [
    `curl --request POST ${url}`,
    "--header 'Content-Type: application/json'",
    "--user '<account ID>:<token>'",
    `--data '${JSON.stringify(SAMPLE_BODY)}'`,
  ].join(" \\\n  ");
}

const STATUS_TEXTS: Record<number, string> = {
  200: "OK",
  400: "Bad Request",
  401: "Unauthorized",
  403: "Forbidden",
  404: "Not Found",
  422: "Unprocessable Content",
  429: "Too Many Requests",
  500: "Internal Server Error",
  503: "Service Unavailable",
};

/**
 * 404 gives "404 Not Found", while a status without a text, such as 418, gives just "418".
 */
export const getStatusText = (status: number): string => [status, STATUS_TEXTS[status]].filter(Boolean).join(" ");
