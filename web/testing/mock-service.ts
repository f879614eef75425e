import { vi } from "vitest";

export interface RecordedRequest {
  url: string;
  method: string;
  headers: Headers;
  body: unknown;
}

type ResponseBody = object | ((body: never) => unknown);

/** An error response with the body that services send. */
export class Refusal {
  constructor(
    readonly status: number,
    readonly body: unknown = {},
  ) {}
}

/**
 * Mocks the backend, responding to each request by the last segment of its path, or with 404. Returns a live list of
 * the requests.
 */
export function mockService(responses: Record<string, ResponseBody>): RecordedRequest[] {
  const requests: RecordedRequest[] = [];
  vi.stubGlobal("fetch", async (url: string, init: RequestInit = {}) => {
    const body = typeof init.body === "string" ? JSON.parse(init.body) : init.body;
    requests.push({ url, method: init.method ?? "GET", headers: new Headers(init.headers), body });
    const response = responses[url.split("/").at(-1) ?? ""] ?? new Refusal(404);
    const result = typeof response === "function" ? await response(body as never) : response;
    return result instanceof Refusal ? Response.json(result.body, { status: result.status }) : Response.json(result);
  });
  return requests;
}
