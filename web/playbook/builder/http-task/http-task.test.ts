/*
 * Tests the draft functions on whole requests: what the check reports, how references are quoted,
 * how address and parameters follow each other, how a proposal is read and which values a test
 * asks for. The validation cases start from a valid draft and name only the fields they change, so
 * each expected error comes from those fields.
 */
import { expect, test } from "vitest";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { quoteReferences } from "@/services/workflows/quote-references";
import { writeReference } from "../variables/variable-references";
import { checkHttpTask } from "./check-http-task";
import {
  getAddress,
  type HttpTaskDraft,
  toDraft,
  toHttpTaskRequest,
  toVariableSources,
  withAddress,
} from "./http-task-draft";
import { listTestVariables } from "./test-step/test-variables";

/**
 * Ticket has a sample and Summary only a schema, which covers both ways to get a schema. The last
 * two entries lack a taskReferenceName or are no objects, so they are dropped.
 */
const sources: VariableSource[] = toVariableSources({
  sources: [
    {
      taskReferenceName: "ticket",
      displayName: "Ticket",
      sample: { id: "T", tags: [] },
      schema: { properties: { id: { title: "ID" } } },
    },
    { taskReferenceName: "summary", displayName: "Summary", schema: { type: "string" } },
    { displayName: "Nameless" },
    null,
  ],
});
/**
 * The id is a single text and the tags are a list, so only the second counts as a structured
 * value.
 */
const ID = writeReference("ticket.id");
const TAGS = writeReference("ticket.tags");
/**
 * Hides the global URL in this module only; the check still calls the real URL.canParse.
 */
const URL = "https://a.example/b";

const draft = (fields: Partial<HttpTaskDraft>): HttpTaskDraft => ({ ...toDraft({ url: URL }), ...fields });
/**
 * Ids count from 1 by position, so the third pair is reported as "params-3-key".
 */
const rows = (...pairs: [key: string, value: string][]) =>
  pairs.map(([key, value], at) => ({ id: at + 1, key, value }));

// The keys are compared as a list, so the order in which the check adds its errors matters too.
test.each<[Partial<HttpTaskDraft>, string[]]>([
  [{ baseUrl: " " }, ["baseUrl"]],
  [{ baseUrl: "http://a.example" }, ["baseUrl"]],
  [{ baseUrl: "https://" }, ["baseUrl"]],
  [{ baseUrl: `http://a.example/${ID}` }, []],
  [{ baseUrl: ID }, []],
  [{ baseUrl: `https://a.example/${TAGS}` }, ["baseUrl"]],
  [{ params: rows(["", ""], ["a", "1"], ["A", "2"]) }, ["params-3-key"]],
  [{ headers: rows(["X-Key", ""], ["", "2"]) }, ["headers-1-key", "headers-1-value"]],
  [{ headers: rows(["X Key", "1"], ["X Key", TAGS]) }, ["headers-1-key", "headers-2-key", "headers-2-value"]],
  [{ method: "POST", body: `{"a": ${ID}, "b": "${ID}", "c": ${TAGS}}` }, []],
  [{ method: "POST", body: "a=1" }, ["body"]],
  [{ method: "POST", body: "a=1", headers: rows(["content-type", "text/plain"]) }, []],
  [{ method: "GET", body: "a=1" }, []],
])("finds what is wrong with %j", (fields, expected) =>
  expect([...checkHttpTask(draft(fields), sources).keys()]).toEqual(expected),
);

// A reference already inside a string is not quoted again, even after an escaped quote, and an
// unclosed one stays as it is.
test.each([
  [`{"a": ${ID}}`, `{"a": "${ID}"}`],
  [`{"a\\"${ID}": "${ID}"}`, `{"a\\"${ID}": "${ID}"}`],
  ["[${open]", "[${open]"],
])("puts the references of %s between quotes", (text, expected) => expect(quoteReferences(text)).toBe(expected));

test("the address and the parameters are two views of the same data", () => {
  // The blank row is missing from the address, but its id 7 makes 8 the next free id.
  const before = draft({ params: [...rows(["a", "1"], ["b", "2"]), { id: 7, key: "", value: "" }] });
  expect(getAddress(before)).toBe(`${URL}?a=1&b=2`);
  // The pairs a and b take over ids 1 and 2 by position, while c and d get 8 and 9. Only the first
  // "=" splits a pair, so c holds "1=2", and d without one gets an empty value.
  const after = withAddress(before, `${URL}/c?a=x%20y&b=${ID}&c=1=2&d`);
  expect(after).toMatchObject({
    baseUrl: `${URL}/c`,
    params: [
      { id: 1, key: "a", value: "x y" },
      { id: 2, key: "b", value: ID },
      { id: 8, key: "c", value: "1=2" },
      { id: 9, key: "d", value: "" },
      { id: 7, key: "", value: "" },
    ],
  });
  // Writing the address again evens it out: d now ends in "=".
  expect(getAddress(after)).toBe(`${URL}/c?a=x%20y&b=${ID}&c=1=2&d=`);
  // Without a query, the rows that were shown go and the blank one stays.
  expect(withAddress(after, URL).params).toEqual([{ id: 7, key: "", value: "" }]);
});

test("a proposed request becomes a draft, and the request that is sent", () => {
  // The query moves from the address into the parameters, and the object becomes JSON text
  // indented by two spaces.
  const proposed = { method: "PUT", url: `${URL}?a=1`, headers: { "X-Key": "k" }, body: { id: 5 } };
  expect(toHttpTaskRequest(toDraft(proposed))).toEqual({
    method: "PUT",
    url: URL,
    params: { a: "1" },
    headers: { "X-Key": "k" },
    body: '{\n  "id": 5\n}',
  });
  // Every plain object inherits "constructor", so this proves that only own keys count as methods.
  // The wrong types fall back to empty values.
  expect(toDraft({ method: "constructor", url: 7, headers: [1] })).toEqual(toDraft());
});

test("a test needs one example for each value that is sent", () => {
  // ticket.id occurs twice but is asked for once. The draft is a GET, so the reference in its body
  // is not asked for.
  const fields = { baseUrl: `${URL}/${ID}`, headers: rows(["a", ID], ["b", writeReference("summary")]), body: TAGS };
  expect(listTestVariables(draft(fields), sources)).toEqual([
    { name: "ticket.id", displayName: "Ticket: ID" },
    { name: "summary", displayName: "Summary" },
  ]);
});
