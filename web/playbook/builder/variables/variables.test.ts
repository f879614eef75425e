/*
 * Tests the variable helpers without a browser, from a sample value through to rows and
 * references. Samples are turned into schemas, gathered in one shared list of sources, and read by
 * the path, reference and tree functions. Paths, references and row paths are written in the same
 * form, so a row's path can go straight into a reference. The last tables cover the index typed by
 * a user and the schema built from a sample with an optional declaration.
 */
import { expect, test } from "vitest";
import { buildSchemaFromSample, type VariableSource } from "@/services/skill-builder/variable-source";
import { buildArrayIndex, buildRoots } from "./schema-path-tree";
import { listRows } from "./use-schema-tree";
import { parsePath, toPath } from "./variable-path";
import { hasStructuredReference, tokenize, writeReference } from "./variable-references";
import { readIndex } from "./WorkflowVariablePickerDropdown";

/**
 * Covers the kinds of output that resolve differently: an object, a list as the whole output, a
 * list with fixed positions, and a plain string. The key "first name" holds a space, which no path
 * can name, so the expected tree rows leave it out.
 */
const sources: VariableSource[] = [
  {
    taskReferenceName: "ticket",
    displayName: "Ticket",
    schema: buildSchemaFromSample(
      { id: "T1", requester: { email: "a@b.c", "first name": "Ann" }, tags: ["vip"], lines: [{ sku: "x" }] },
      { properties: { id: { title: "Ticket ID" } } },
    ),
  },
  { taskReferenceName: "orders", displayName: "Find orders", schema: buildSchemaFromSample([{ total: 5 }]) },
  { taskReferenceName: "pair", displayName: "Pair", schema: { type: "array", items: [{ type: "string" }] } },
  { taskReferenceName: "summary", displayName: "Summary", schema: { type: "string" } },
];

test.each([
  ["ticket.lines[0].sku", "ticket.lines[0].sku"],
  [" ticket.id ", "ticket.id"],
  ["ticket.", undefined],
  ["[0].a", undefined],
  ["ticket[a]", undefined],
  ["ticket id", undefined],
  ["", undefined],
])("reads the path %j", (text, path) => {
  // Going to segments and back must give the trimmed text; a text that is no path stays undefined
  // in both steps.
  const segments = parsePath(text);
  expect(segments && toPath(segments)).toBe(path);
});

// Null marks a path that names no value and so stays text. "orders.total" is one, since a list has
// to be entered by an index first, as in "orders[2].total".
test.each([
  ["ticket", null],
  [
    "ticket.id",
    { label: "id", displayName: "Ticket ID", valueType: "string", sourceLabel: "Ticket", pathInSource: "id" },
  ],
  ["ticket.lines[3]", { label: "lines[3]", valueType: "object", pathInSource: "lines[3]" }],
  ["ticket.constructor", null],
  ["orders", { label: "orders", valueType: "array", pathInSource: "" }],
  ["orders.total", null],
  ["orders[2].total", { label: "total", valueType: "number", pathInSource: "[2].total" }],
  ["pair[1]", null],
  ["summary", { valueType: "string" }],
  ["unknown.id", null],
])("resolves the reference to %s", (path, expected) => {
  const [segment] = tokenize(writeReference(path), sources);
  // Compares just the fields given, so a row of the table lists only what matters to its case.
  expect(segment).toMatchObject(
    expected ? { type: "variable", id: path, ...expected } : { text: writeReference(path) },
  );
});

test("splits a text at what it refers to", () => {
  // An unknown name and an unclosed brace both stay text, and neighbouring pieces join into one
  // segment instead of three.
  const nothing = `${writeReference("nothing")} and $\{open`;
  const text = `${writeReference("ticket.id")} of ${writeReference("summary")}${nothing}`;
  expect(tokenize(text, sources).map((part) => (part.type === "text" ? part.text : part.label))).toEqual([
    "id",
    " of ",
    "summary",
    nothing,
  ]);
  // Without sources nothing resolves, so the pieces have to join up to exactly the text that went
  // in.
  expect(tokenize(text, [])).toEqual([{ type: "text", text }]);
  expect(hasStructuredReference(writeReference("ticket.tags[0]"), sources)).toBe(false);
  expect(hasStructuredReference(`x ${writeReference("ticket.tags")}`, sources)).toBe(true);
});

test("every row of the tree can be written as a reference, and a list shows one element", () => {
  // Steps are open without being listed here. The lists "ticket.tags" and "pair" are left out, so
  // they show no element below them.
  const toggled = ["object:ticket.requester", "array:ticket.lines", "array:orders"];
  const rows = (indexes: [string, number][] = []) =>
    listRows(buildRoots(sources), { toggled, indexes: new Map(indexes) }).map(({ node, depth }) => [depth, node.path]);
  // The chosen index 4 changes only "orders"; "ticket.lines" falls back to its default element 0.
  // "orders" comes twice because the step and the list it puts out share a path.
  expect(rows([["orders", 4]])).toEqual([
    [0, "ticket"],
    [1, "ticket.id"],
    [1, "ticket.requester"],
    [2, "ticket.requester.email"],
    [1, "ticket.tags"],
    [1, "ticket.lines"],
    [2, "ticket.lines[0]"],
    [3, "ticket.lines[0].sku"],
    [0, "orders"],
    [1, "orders"],
    [2, "orders[4]"],
    [3, "orders[4].total"],
    [0, "pair"],
    [1, "pair"],
    [0, "summary"],
    [1, "summary"],
  ]);
});

test("an element beyond the fixed positions of a list is of an unknown type", () => {
  // The last two values are the list of "pair" and the string of "summary", so -2 picks the list.
  const list = buildRoots(sources)
    .flatMap((node) => (node.kind === "step" ? node.children : []))
    .at(-2);
  if (list?.kind !== "array") throw new Error("No list");
  // The list declares one position: index 0 finds its string, and index 1 finds no schema.
  expect([0, 1].map((index) => buildArrayIndex(list, index).valueType)).toEqual(["string", "unknown"]);
});

test.each([
  ["", 0],
  ["-2", 0],
  ["2.9", 2],
  ["07", 7],
])("reads the index %j as %i", (text, index) => expect(readIndex(text)).toBe(index));

// Each row holds a sample, its declared schema and the result. Undeclared, [1, "a"] is described
// by its first element; with declared positions, each element gets its own type. For null the type
// comes from the declaration, and a title that is not a string gives no label.
test.each([
  [
    { a: 1 },
    { type: "object", properties: { a: { type: "integer", format: "int64" } } },
    { type: "object", properties: { a: { type: "integer", format: "int64" } } },
  ],
  [{}, undefined, { type: "object" }],
  [[], undefined, { type: "array" }],
  [[1, "a"], undefined, { type: "array", items: { type: "number" } }],
  [
    [1, "a"],
    { items: [{}, { title: "Name" }] },
    { type: "array", items: [{ type: "number" }, { type: "string", displayLabel: "Name" }] },
  ],
  [null, { type: ["null", "string"], title: 7 }, { type: "string" }],
])("describes the sample %j", (sample, declared, schema) =>
  expect(buildSchemaFromSample(sample, declared)).toEqual(schema),
);
