/*
 * Reads a GraphQL document only as far as the sandbox needs it: the operation's name and the tree
 * of selected fields. `parseSelection` turns the text into nested objects that end in null, and
 * `selectFields` walks a value along that tree.
 */
import { isFields } from "./schemas";
import { invalid } from "./service-error";

/** The fields of a GraphQL document, each with those below it. Arguments travel beside the document as variables. */
export interface Selection {
  [field: string]: Selection | null;
}

/**
 * Each pass removes the innermost parentheses: `a(b: (c))` becomes `a(b: )`, then `a`.
 */
const withoutArguments = (text: string): string => {
  const shorter = text.replace(/\([^()]*\)/g, "");
  return shorter === text ? text : withoutArguments(shorter);
};

export const getOperationName = (document: string): string | undefined =>
  document.match(/^\s*(?:query|mutation)\s+(\w+)/m)?.[1];

export function parseSelection(document: string): Selection {
  const tokens: string[] = withoutArguments(document.replace(/#.*/g, "")).match(/\w+|[{}]/g) ?? [];
  let at = tokens.indexOf("{");
  function readFields(): Selection {
    const fields: Selection = {};
    // Starts on the opening brace and ends on the closing one, which the caller's `at++` then
    // passes. `{ a { b } c }` gives `{ a: { b: null }, c: null }`.
    for (at++; tokens[at] !== "}"; at++) {
      const name = tokens[at];
      // An unclosed document runs out of tokens and ends here, not in an endless loop.
      if (!name || name === "{") throw invalid("The document can't be read");
      const hasFields = tokens[at + 1] === "{";
      if (hasFields) at++;
      fields[name] = hasFields ? readFields() : null;
    }
    return fields;
  }
  if (at < 0) throw invalid("The document can't be read");
  return readFields();
}

/** Returns only the selected fields of a value. */
export function selectFields(value: unknown, selection: Selection | null): unknown {
  if (!selection || value === null || value === undefined) return value ?? null;
  if (Array.isArray(value)) return value.map((item) => selectFields(item, selection));
  if (!isFields(value)) throw invalid("The field has no fields of its own");
  return Object.fromEntries(
    Object.entries(selection).map(([name, below]) => {
      if (!Object.hasOwn(value, name)) throw invalid(`There is no field \`${name}\``);
      return [name, selectFields(value[name], below)];
    }),
  );
}
