/**
 * Splits a JSON text or a curl command into typed pieces for highlighting. At each position the
 * rules of the language are tried in turn, and a character that no rule matches becomes plain
 * text.
 */
export type CodeLanguage = "json" | "curl";

export interface CodeToken {
  type: "key" | "string" | "number" | "literal" | "keyword" | "flag" | "method" | "url" | "plain";
  text: string;
}

/** The first rule that matches at a position makes the token there. */
type Rule = [type: CodeToken["type"], pattern: RegExp];

/**
 * Order matters: "key" comes before "string", which would match keys too. The sticky flag ties a
 * match to the current position instead of searching ahead.
 */
const RULES: Record<CodeLanguage, Rule[]> = {
  json: [
    ["key", /"(?:[^"\\]|\\.)*"(?=\s*:)/y],
    ["string", /"(?:[^"\\]|\\.)*"/y],
    ["number", /-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/y],
    ["literal", /(?:true|false|null)\b/y],
  ],
  curl: [
    ["keyword", /^\w+/y],
    ["method", /(?<=--request )\w+/y],
    ["flag", /--?[a-z][\w-]*/y],
    ["url", /https?:\/\/[^\s'"]+/y],
    ["string", /'[^']*(?:'|$)/y],
  ],
};

function readToken(code: string, at: number, rules: Rule[]): CodeToken | undefined {
  for (const [type, pattern] of rules) {
    // The patterns are shared between calls and keep their own position, so it is set before each
    // match.
    pattern.lastIndex = at;
    const [text] = pattern.exec(code) ?? [];
    if (text) return { type, text };
  }
  return undefined;
}

/** Splits code for highlighting. The texts of the tokens add up to the code. */
export function tokenizeCode(code: string, language: CodeLanguage): CodeToken[] {
  const tokens: CodeToken[] = [];
  for (let at = 0; at < code.length; ) {
    const token = readToken(code, at, RULES[language]) ?? { type: "plain", text: code.charAt(at) };
    const last = tokens.at(-1);
    // Joins neighbouring plain characters into one token.
    if (token.type === "plain" && last?.type === "plain") last.text += token.text;
    else tokens.push(token);
    at += token.text.length;
  }
  return tokens;
}
