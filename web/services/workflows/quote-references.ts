/** A string of JSON up to its end, or a reference outside of one. */
const STRING_OR_REFERENCE = /"(?:\\.|[^"\\])*"?|\$\{[^}]*\}/gs;

/** Puts the references of a JSON text that stand outside a string between quotes, so that it can be parsed. */
export const quoteReferences = (text: string): string =>
  text.replace(STRING_OR_REFERENCE, (part) => (part.startsWith("$") ? `"${part}"` : part));
