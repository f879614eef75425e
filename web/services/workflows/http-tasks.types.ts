import type { SchemaNode } from "../skill-builder/variable-source";

/** The request of an HTTP step. Its texts may hold references to earlier steps, each written `${path}`. */
export interface HttpTaskRequest {
  method: string;
  /** Without the query. */
  url: string;
  /** The query, not yet encoded. */
  params: Record<string, string>;
  headers: Record<string, string>;
  body: string;
}

export interface HttpTaskTrial {
  request: HttpTaskRequest;
  /** What stands in for each reference, by its path. */
  values: Record<string, string>;
}

export interface HttpTaskTrialResult {
  response_status_code: number;
  response_body?: unknown;
  schema: SchemaNode;
}
