import type { SchemaNode, VariableSource, VariableSourceRecord } from "@/services/skill-builder/variable-source";
import { buildSchemaFromSample } from "@/services/skill-builder/variable-source";
import type { HttpTaskRequest } from "@/services/workflows/http-tasks.types";
import { joinAddress, splitAddress } from "./address-query";
import { getNextRowId, isBlankRow, type KeyValueRow } from "./key-value-rows";

export const HTTP_METHODS = {
  GET: "Read data",
  POST: "Send or create data",
  PUT: "Replace data",
  PATCH: "Change part of the data",
  DELETE: "Remove data",
} as const;
export type HttpMethod = keyof typeof HTTP_METHODS;

/** An HTTP request as it is being set up. All texts but the keys may refer to earlier steps. */
export interface HttpTaskDraft {
  method: HttpMethod;
  /** Without the query. */
  baseUrl: string;
  params: KeyValueRow[];
  headers: KeyValueRow[];
  body: string;
}

const EMPTY_DRAFT: HttpTaskDraft = { method: "GET", baseUrl: "", params: [], headers: [], body: "" };

export const hasBody = ({ method }: HttpTaskDraft): boolean => method !== "GET";

/** Beyond method and address. */
export const hasAdvancedContent = ({ params, headers, body }: HttpTaskDraft): boolean =>
  body !== "" || ![...params, ...headers].every(isBlankRow);

export const getAddress = ({ baseUrl, params }: HttpTaskDraft): string => joinAddress(baseUrl, params);

/** Takes an address apart again. A parameter that is still there keeps its row. */
export function withAddress(draft: HttpTaskDraft, address: string): HttpTaskDraft {
  let nextId = getNextRowId(draft.params);
  return { ...draft, ...splitAddress(address, draft.params, () => nextId++) };
}

const toRecord = (rows: readonly KeyValueRow[]): Record<string, string> =>
  Object.fromEntries(rows.filter(({ key }) => key !== "").map(({ key, value }) => [key, value]));

export function toHttpTaskRequest(draft: HttpTaskDraft): HttpTaskRequest {
  const { method, baseUrl, params, headers, body } = draft;
  return {
    method,
    url: baseUrl.trim(),
    params: toRecord(params),
    headers: toRecord(headers),
    body: hasBody(draft) ? body : "",
  };
}

type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields =>
  typeof value === "object" && value !== null && !Array.isArray(value);

const toText = (value: unknown): string => (typeof value === "string" ? value : JSON.stringify(value, null, 2));

const toRows = (record: unknown): KeyValueRow[] =>
  Object.entries(isFields(record) ? record : {}).map(([key, value], at) => ({ id: at + 1, key, value: toText(value) }));

const isMethod = (value: unknown): value is HttpMethod =>
  typeof value === "string" && Object.hasOwn(HTTP_METHODS, value);

/** Reads the request that the builder proposes. */
export function toDraft({ method, url, params, headers, body }: Fields = {}): HttpTaskDraft {
  const draft: HttpTaskDraft = {
    method: isMethod(method) ? method : EMPTY_DRAFT.method,
    baseUrl: typeof url === "string" ? url : "",
    params: toRows(params),
    headers: toRows(headers),
    body: body ? toText(body) : "",
  };
  return draft.baseUrl.includes("?") ? withAddress(draft, draft.baseUrl) : draft;
}

const isSource = (value: unknown): value is VariableSourceRecord =>
  isFields(value) && typeof value.taskReferenceName === "string" && typeof value.displayName === "string";

/** Reads which earlier steps the request may use. */
export function toVariableSources({ sources }: Fields = {}): VariableSource[] {
  return (Array.isArray(sources) ? sources : []).filter(isSource).map(({ sample, schema, ...source }) => ({
    ...source,
    // A schema that the builder has already worked out has its labels, and no sample.
    schema: sample === undefined && schema ? (schema as SchemaNode) : buildSchemaFromSample(sample, schema),
  }));
}
