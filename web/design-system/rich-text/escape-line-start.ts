/** Keeps a line's start from reading as a heading, a quote or a list. */
export const escapeLineStart = (line: string): string =>
  line.replace(/^(\s*)([#>+=-])/, "$1\\$2").replace(/^(\s*\d+)([.)])/, "$1\\$2");
