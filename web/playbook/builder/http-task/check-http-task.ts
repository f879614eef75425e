/*
 * Finds what is wrong with a draft and returns at most one message for each field, in a map whose
 * keys name the list, row and part concerned. An empty map means that no rule was broken. Address,
 * parameters, headers and body are checked in that order, which is also the order of the map.
 * References to earlier steps have no value yet, so the address and body checks make allowance for
 * them.
 */
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { quoteReferences } from "@/services/workflows/quote-references";
import { hasStructuredReference, listReferences } from "../variables/variable-references";
import { type HttpTaskDraft, hasBody } from "./http-task-draft";
import { isBlankRow, type KeyValueRow } from "./key-value-rows";

export type RowList = "params" | "headers";
/**
 * Rows are named by id and not by position, so an error such as "params-3-key" stays with its row
 * when another row is removed.
 */
export type FieldKey = "baseUrl" | "body" | `${RowList}-${number}-${"key" | "value"}`;
export type FieldErrors = ReadonlyMap<FieldKey, string>;

const STRUCTURED_VALUE = "Use a single value here, not an object or a list";
const VALUE_REQUIRED = "Enter a value";

const KEY_RULES: Record<RowList, { pattern: RegExp; invalid: string; duplicate: string }> = {
  params: {
    pattern: /^[^\s&=?#{}]+$/,
    invalid: "A parameter's name has no spaces, and none of & = ? # { }",
    duplicate: "There is already a parameter with this name",
  },
  headers: {
    pattern: /^[\w!#$%&'*+.^`|~-]+$/,
    invalid: "A header's name has letters, digits and hyphens only",
    duplicate: "There is already a header with this name",
  },
};

function checkAddress(address: string, sources: readonly VariableSource[]): string | undefined {
  const text = address.trim();
  if (text === "") return "Enter the address";
  if (hasStructuredReference(text, sources)) return STRUCTURED_VALUE;
  // An address with a reference is complete only once the reference has a value, so the two checks
  // below don't apply to it.
  if (listReferences(text, sources).length > 0) return;
  if (!text.startsWith("https://")) return "Start the address with https://";
  return URL.canParse(text) ? undefined : "Enter a valid address";
}

function checkRows(list: RowList, rows: readonly KeyValueRow[], sources: readonly VariableSource[]) {
  const errors: [FieldKey, string][] = [];
  const names = new Set<string>();
  const { pattern, invalid, duplicate } = KEY_RULES[list];
  for (const row of rows) {
    if (isBlankRow(row)) continue;
    const key: FieldKey = `${list}-${row.id}-key`;
    const value: FieldKey = `${list}-${row.id}-value`;
    // Names are compared without regard to case. With "a" in one row and "A" in a later one, the
    // later row gets the duplicate error.
    const name = row.key.toLowerCase();
    // An invalid name is not remembered, so two rows named "X Key" are both called invalid and
    // neither a duplicate. A row with a value but no name gets no error here, and toRecord leaves
    // it out of the request.
    if (name && !pattern.test(name)) errors.push([key, invalid]);
    else if (names.has(name)) errors.push([key, duplicate]);
    else if (name) names.add(name);
    // Reported for both parts, so that both inputs are marked.
    if (name && row.value === "") errors.push([key, VALUE_REQUIRED], [value, VALUE_REQUIRED]);
    if (hasStructuredReference(row.value, sources)) errors.push([value, STRUCTURED_VALUE]);
  }
  return errors;
}

/** A body is JSON unless a header says otherwise. */
function checkBody(draft: HttpTaskDraft): string | undefined {
  // The first matching header decides. Looking for "json" anywhere in it also covers values such
  // as "application/json; charset=utf-8".
  const type = draft.headers.find(({ key }) => key.toLowerCase() === "content-type")?.value ?? "json";
  if (!hasBody(draft) || draft.body.trim() === "" || !type.includes("json")) return;
  try {
    // A bare reference is not valid JSON, so references are put between quotes before parsing. The
    // draft itself keeps its text.
    JSON.parse(quoteReferences(draft.body));
  } catch {
    return "Enter valid JSON, or name another type in a Content-Type header";
  }
}

/** Returns the first error of each field. */
export function checkHttpTask(draft: HttpTaskDraft, sources: readonly VariableSource[]): FieldErrors {
  const errors = new Map<FieldKey, string>();
  const add = (field: FieldKey, message: string | undefined) => {
    // The first message wins, so the order in which the checks report sets their priority.
    if (message && !errors.has(field)) errors.set(field, message);
  };
  add("baseUrl", checkAddress(draft.baseUrl, sources));
  for (const [field, message] of checkRows("params", draft.params, sources)) add(field, message);
  for (const [field, message] of checkRows("headers", draft.headers, sources)) add(field, message);
  add("body", checkBody(draft));
  return errors;
}
