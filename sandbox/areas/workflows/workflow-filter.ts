/*
 * Turns filter text into a predicate over workflows by recursive descent. The text is cut into a
 * token list that the parse functions share and consume from the front. An `or` list is made of
 * `and` lists, whose terms are comparisons or bracketed groups, so `and` binds tighter.
 */
import { get } from "es-toolkit/compat";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { invalid } from "../../core/service-error";

type Test = (workflow: Workflow) => boolean;

const COMPARISONS: Record<string, (actual: unknown, wanted: unknown) => boolean> = {
  eq: (actual, wanted) => actual === wanted,
  neq: (actual, wanted) => actual !== wanted,
  has: (actual, wanted) => String(actual).toLowerCase().includes(String(wanted).toLowerCase()),
  gte: (actual, wanted) => String(actual) >= String(wanted),
  lte: (actual, wanted) => String(actual) <= String(wanted),
};

/** Parses a filter such as `active eq true and (name has "a" or name has "b")`. */
export function parseWorkflowFilter(text: string): Test {
  // A quoted string stays one token even with spaces or brackets inside: `name has "a b"` gives
  // `name`, `has` and `"a b"`.
  const tokens: string[] = text.match(/"(?:\\.|[^"\\])*"|[()]|[^\s()]+/g) ?? [];
  const take = (token: string) => tokens[0] === token && tokens.shift();

  function parseTerm(): Test {
    if (take("(")) {
      const group = parseList("or");
      if (!take(")")) throw new SyntaxError("Unclosed group");
      return group;
    }
    const [field = "", operator = "", value = ""] = tokens.splice(0, 3);
    const compare = COMPARISONS[operator];
    if (!compare) throw new SyntaxError("Unknown operator");
    const wanted: unknown = JSON.parse(value);
    // `get` follows dotted paths such as `trigger.type`. A missing field counts as null, so `eq
    // null` matches it.
    return (workflow) => compare(get(workflow, field) ?? null, wanted);
  }

  function parseList(operator: "and" | "or"): Test {
    const tests: Test[] = [];
    do tests.push(operator === "or" ? parseList("and") : parseTerm());
    while (take(operator));
    return (workflow) => tests[operator === "or" ? "some" : "every"]((test) => test(workflow));
  }

  try {
    return tokens.length > 0 ? parseList("or") : () => true;
  } catch {
    throw invalid("The filter is malformed");
  }
}
